/*
 * Checks how a picture and its drawn cover replace each other as loading fails, the page returns
 * or the address changes. The events are sent by hand, so no picture has to be fetched.
 */
import { createApp, h, nextTick, ref, type Ref } from 'vue'
import { expect, test } from 'vitest'
import type { OpenPage } from '@/platform/pages'
import { pageKey } from '@/platform/pages/hooks'
import { tell } from '@/platform/pages/openPage'
import CoverPicture from './CoverPicture.vue'

function drawn(src: Ref<string>, title: string | null) {
  const page = { handlers: {} } as OpenPage
  const place = document.createElement('div')
  // The address is read while drawing, so a new value of the ref reaches the mounted component.
  createApp(() => h(CoverPicture, { src: src.value, title }))
    .provide(pageKey, page)
    .mount(place)
  return { page, place, picture: () => place.querySelector('img') }
}

test('Draws a cover for a picture that fails, and tries it again at the next return', async () => {
  const src = ref('/gone.png')
  const { page, place, picture } = drawn(src, '消防基础')
  const fail = () => picture()!.dispatchEvent(new Event('error'))

  fail()
  await nextTick()
  expect(picture()).toBeNull()
  expect(place.textContent).toContain('消防基础')

  // This stands for the learner's return to the page.
  tell(page, 'show')
  await nextTick()
  fail()
  await nextTick()
  // A new address brings the picture back without a return, even right after a second failure.
  src.value = '/there.png'
  await nextTick()
  picture()!.dispatchEvent(new Event('load'))
  await nextTick()
  expect(place.textContent).toBe('')
})

test('A row without a title keeps its picture', () => {
  const { picture } = drawn(ref('/there.png'), null)
  expect(picture()?.getAttribute('src')).toBe('/there.png')
})
