import type { Page } from 'playwright-core'

/** Draws a finger over the screen from right to left, as one turns a page. */
export async function swipeOn(page: Page) {
  const { width, height } = page.viewportSize()!
  const phone = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', way = 0) =>
    phone.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: width * (0.9 - way), y: height / 2 }],
    })
  await touch('touchStart')
  for (const way of [0.1, 0.3, 0.5, 0.7]) await touch('touchMove', way)
  await touch('touchEnd')
  await phone.detach()
}
