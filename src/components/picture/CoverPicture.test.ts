import { createApp, h, nextTick, ref } from 'vue'
import { expect, test } from 'vitest'
import CoverPicture from './CoverPicture.vue'

test('Draws a cover for a picture that fails, and tries the next one', async () => {
  const src = ref('/gone.png')
  const place = document.createElement('div')
  createApp(() => h(CoverPicture, { src: src.value, title: '消防基础' })).mount(place)
  const picture = () => place.querySelector('img')

  picture()!.dispatchEvent(new Event('error'))
  await nextTick()
  expect(picture()).toBeNull()
  expect(place.textContent).toContain('消防基础')

  src.value = '/there.png'
  await nextTick()
  picture()!.dispatchEvent(new Event('load'))
  await nextTick()
  expect(place.textContent).toBe('')
})

test('A row without a title keeps its picture', () => {
  const place = document.createElement('div')
  createApp(() => h(CoverPicture, { src: '/there.png', title: null })).mount(place)
  expect(place.querySelector('img')?.getAttribute('src')).toBe('/there.png')
})
