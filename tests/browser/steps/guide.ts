import { expect } from 'vitest'
import type { Phone } from '../phone'
import { swipeOn } from '../drag'

/** Turns the guide to its end. A tap on an earlier slide does nothing. */
export async function readGuide({ page, tap }: Phone) {
  await tap('同意')
  const slides = page.locator('.van-swipe-item')
  const left = async (index: number) => Math.round((await slides.nth(index).boundingBox())!.x)
  for (let index = 1; index < (await slides.count()); index++) {
    await tap(slides.nth(index - 1))
    await swipeOn(page)
    await expect.poll(() => left(index)).toBe(0)
  }
  await tap(slides.last())
}
