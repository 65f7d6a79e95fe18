/*
 * Drives `closeOnBackPress` through a bare page object instead of a real router: three popups
 * register for the page, two of them open, and each simulated press tells the page's handlers and
 * reports what is still open.
 */
import { createApp, nextTick, ref } from 'vue'
import { expect, test } from 'vitest'
import { pageKey } from '@/platform/pages/hooks'
import { createOpenPage, tell } from '@/platform/pages/openPage'
import { closeOnBackPress } from './backPress'

test('The back button closes one popup after the other, then leaves the page', async () => {
  const definition = { path: '/a', title: '', bar: false, tab: false }
  const page = createOpenPage({ definition, fullPath: '/a', query: {}, position: 1 })
  const [below, above, closed] = [ref(false), ref(false), ref(false)]
  const setup = () => {
    // `above` registers before `below` but opens after it, so the order of opening must decide
    // which one closes.
    for (const show of [above, closed, below]) closeOnBackPress(show)
    return () => null
  }
  createApp({ setup }).provide(pageKey, page).mount(document.createElement('div'))

  const press = async (from: 'backbutton' | 'navigateBack') => {
    const stays = tell(page, 'backPress', { from }).includes(true)
    // The watcher takes a closed popup off the open list in this tick. Without the wait, the next
    // press would still find it uppermost.
    await nextTick()
    return { stays, below: below.value, above: above.value }
  }
  below.value = true
  await nextTick()
  above.value = true
  await nextTick()
  expect(await press('navigateBack')).toEqual({ stays: false, below: true, above: true })
  expect(await press('backbutton')).toEqual({ stays: true, below: true, above: false })
  expect(await press('backbutton')).toEqual({ stays: true, below: false, above: false })
  expect((await press('backbutton')).stays).toBe(false)
})
