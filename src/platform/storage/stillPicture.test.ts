/*
 * Loads the module twice over one localStorage to see which window may write the picture. Each
 * copy holds its own owner in memory, while the stored owner is shared, and `keepStill` writes
 * only where the two agree.
 */
import { expect, test, vi } from 'vitest'
import type { OpenPage } from '../pages'

/** Each window has its own copy of the module, and all share one storage. */
async function openWindow(owner: string) {
  vi.resetModules()
  const { setStillOwner, keepStill } = await import('./stillPicture')
  setStillOwner(owner)
  return {
    setStillOwner,
    show(text: string) {
      document.body.innerHTML = `<div data-page><main>${text}</main></div>`
      keepStill({ scroller: document.querySelector('main') } as OpenPage)
    },
  }
}

test('a window keeps its picture only if it shows what the next start will open', async () => {
  const first = await openWindow('697,1001,11')
  first.show('消防')
  // Naming the owner that is already stored returns before `dropStill`, so the picture survives.
  const second = await openWindow('697,1001,11')
  expect(localStorage.getItem('still')).toContain('消防')

  second.setStillOwner('697,1001,12')
  expect(localStorage.getItem('still')).toBeNull()
  second.show('健康')
  // The first window still holds 11 while 12 is stored, so this writes nothing.
  first.show('消防')
  expect(localStorage.getItem('still')).toContain('健康')
})
