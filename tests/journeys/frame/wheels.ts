/*
 * Flicks the wheels of a date picker and a region picker, and confirms or cancels while they still
 * glide. The expected value is worked out right after the flick from the position the wheel is
 * heading for, and then compared with what the field shows. The journeys are made once for a
 * finger and once for a mouse.
 */
import type { Locator } from 'playwright-core'
import { drag } from '../../browser/drag'
import { expect, journey } from '../../browser/journey'

/** The texts at which the wheels will stop, even while they are still gliding. */
const shownBy = (wheels: Locator) =>
  wheels.evaluateAll((columns) =>
    columns.map((column) => {
      const list = column.querySelector('ul')!
      const rowHeight = list.children[0]!.clientHeight
      // A row is chosen when it stands in the middle. With a column of 264 and rows of 44, the
      // first row is there at an offset of 110.
      const top = (column.clientHeight - rowHeight) / 2
      // The inline style holds the target of the glide, while the computed style would give the
      // position of the moment. In the same example an offset of 22 gives (110 - 22) / 44 = 2, the
      // third row.
      const place = (top - new DOMMatrix(list.style.transform).m42) / rowHeight
      return list.children[Math.round(place)]!.textContent
    }),
  )

for (const [hand, mouse] of Object.entries({ finger: false, mouse: true })) {
  journey(
    `A date that is confirmed while it glides is the one shown (${hand})`,
    async ({ page, open, tap, gone, signedIn }) => {
      const wheels = page.locator('.van-picker-column')
      await signedIn()
      await open('/packages/material/materialList/materialList?id=1')
      await tap('消防设施操作员考试报名表')
      const field = page.getByRole('group', { name: '出生日期' }).getByRole('button')
      await tap(field)
      await wheels.first().waitFor()
      const today = await shownBy(wheels)
      await drag(wheels.first(), { y: 120, flick: true })
      // This has to be read before the tap, as the picker is gone after it.
      const [year] = await shownBy(wheels)
      await tap('确定')
      await gone('确定')
      // Without this check a flick that moved nothing would pass as well.
      expect(year).not.toBe(today[0])
      // Only the first wheel was moved, so the month has to be that of the start.
      expect(await field.innerText()).toContain(`${year}-${today[1]}-`)
    },
    { mouse, atLearnersPace: true },
  )

  journey(
    `A region's wheels forget a glide that was cancelled, and confirm one that was not (${hand})`,
    async ({ page, open, tap, gone, signedIn }) => {
      const wheels = page.locator('.van-picker-column')
      const field = page.locator('.region-field > button')
      await signedIn()
      await open('/packages/shop/pages/users/user_address/index')
      await tap(field)
      // The rows come with the list of regions. It is enough that this one is in the document, as
      // it need not be in view.
      await page.getByText('河北省').waitFor({ state: 'attached' })
      const first = await shownBy(wheels)
      await drag(wheels.first(), { y: -60, flick: true })
      await tap('取消')
      await gone('取消')
      await tap(field)
      await wheels.first().waitFor()
      // All wheels are compared, so a cancelled glide must leave no trace in the others either.
      expect(await shownBy(wheels)).toEqual(first)

      // The same flick is repeated from the same start, and this time it is confirmed.
      await drag(wheels.first(), { y: -60, flick: true })
      const [province] = await shownBy(wheels)
      await tap('确认')
      await gone('确认')
      expect(province).not.toBe(first[0])
      expect(await field.innerText()).toContain(province)
    },
    { mouse, atLearnersPace: true },
  )
}
