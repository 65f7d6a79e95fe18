import type { Locator, Page } from 'playwright-core'

/** In points, from the middle of the dragged element. */
interface Way {
  x?: number
  y?: number
  /** Lets go at full speed, so that the element glides on. Otherwise the hand rests first. */
  flick?: boolean
}

/** Drags with the pointer of the journey's device: a finger or a mouse. */
export async function drag(target: Locator, { x = 0, y = 0, flick }: Way) {
  // This also waits until the element has come to rest.
  await target.scrollIntoViewIfNeeded()
  const box = (await target.boundingBox())!
  const middle = { x: box.x + box.width / 2, y: box.y + box.height / 2 }
  await moveHand(target.page(), middle, { x: middle.x + x, y: middle.y + y }, flick)
}

/**
 * Swipes from right to left, as if turning a page, over the middle of the screen or over an
 * element.
 */
export async function swipeOn(page: Page, over = page.locator('body')) {
  const { width } = page.viewportSize()!
  const box = (await over.boundingBox())!
  const y = box.y + box.height / 2
  await moveHand(page, { x: width * 0.9, y }, { x: width * 0.2, y }, true)
}

interface Point {
  x: number
  y: number
}

export async function moveHand(page: Page, from: Point, to: Point, flick = false) {
  const hasFinger = await page.evaluate(() => navigator.maxTouchPoints > 0)
  const hand = hasFinger ? await fingerOn(page) : mouseOn(page)
  await hand.press(from)
  for (const part of [0.3, 0.6, 1])
    await hand.move({ x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part })
  if (!flick) await page.waitForTimeout(350)
  await hand.lift()
}

const mouseOn = ({ mouse }: Page) => ({
  press: ({ x, y }: Point) => mouse.move(x, y).then(() => mouse.down()),
  move: ({ x, y }: Point) => mouse.move(x, y),
  lift: () => mouse.up(),
})

async function fingerOn(page: Page) {
  const phone = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    phone.send('Input.dispatchTouchEvent', { type, touchPoints })
  return {
    press: (point: Point) => touch('touchStart', point),
    move: (point: Point) => touch('touchMove', point),
    lift: () => touch('touchEnd').then(() => phone.detach()),
  }
}
