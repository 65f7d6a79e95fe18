import type { Locator, Page } from 'playwright-core'

/**
 * Swipes from right to left, as if turning a page, over the middle of the screen or over an
 * element.
 */
export async function swipeOn(page: Page, over?: Locator) {
  const { width, height } = page.viewportSize()!
  const box = await over?.boundingBox()
  const y = box ? box.y + box.height / 2 : height / 2
  const phone = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', way = 0) =>
    phone.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: width * (0.9 - way), y }],
    })
  await touch('touchStart')
  for (const way of [0.1, 0.3, 0.5, 0.7]) await touch('touchMove', way)
  await touch('touchEnd')
  await phone.detach()
}
