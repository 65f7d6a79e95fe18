import type { Locator, Page } from 'playwright-core'

/** Draws a finger from right to left, as one turns a page: over the screen's middle, or over a thing. */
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
