/*
 * Runs `useFadingBar` without a real page. The platform module is mocked, so each row hands a
 * scroll position to the registered handler itself and then reads the computed values.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { onPageScroll, usePage } from '@/platform/pages'
import { useRootStore } from '@/store'
import { useFadingBar } from './fadingBar'

vi.mock('@/platform/pages')

const white = { textColor: 'transparent', backColor: '#fff' }
const dark = { textColor: '#2D3142', backColor: '#2D3142' }

test.each([
  [0, 0, white, 'white'],
  [50, 0.25, white, 'white'],
  [51, 0.255, white, 'black'],
  [60, 0.3, dark, 'black'],
  [200, 1, dark, 'black'],
])('Scrolled by %d points the bar is at %d', (scrollTop, opacity, colours, statusText) => {
  // Every row gets a new store, so nothing carries over from the row before.
  setActivePinia(createPinia())
  useRootStore().systemInfo.navigationBarHeight = 100
  const page = { bar: {} }
  vi.mocked(usePage).mockReturnValue(page as never)
  const { bgOpacity, headOpacity, textColor, backColor } = useFadingBar()
  // The handler only exists once `useFadingBar` has run. Earlier rows have registered theirs on
  // the same mock, so the last call is the one that belongs to this row.
  vi.mocked(onPageScroll).mock.lastCall![0]({ scrollTop })
  expect(bgOpacity.value).toBe(opacity)
  expect({ textColor: textColor.value, backColor: backColor.value }).toEqual(colours)
  // Never two titles at once.
  expect(headOpacity.value > 0).toBe(colours === white)
  expect(page.bar).toMatchObject({ textStyle: statusText })
})
