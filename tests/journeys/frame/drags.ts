/*
 * Plays the same gestures with a finger and with a mouse on a gallery, a sideways row, a list and
 * a slider. The loop registers its three journeys once for each hand, with shared options, and the
 * hand in the title keeps the names distinct. The checks look for the effect of a drag and also
 * for what it must not cause, such as an opened page.
 */
import type { Locator } from 'playwright-core'
import { drag } from '../../browser/drag'
import { expect, journey } from '../../browser/journey'
import { freshPaper } from '../../browser/steps/answering'

const scrolled = (row: Locator) => row.evaluate(({ scrollLeft }) => scrollLeft)

for (const [hand, mouse] of Object.entries({ finger: false, mouse: true })) {
  const options = { mouse, atLearnersPace: true }

  journey(
    `A gallery and its enlarged pictures are leafed through, and a tap opens and closes (${hand})`,
    async ({ page, open, tap, see }) => {
      const gallery = page.locator('.van-swipe.slides')
      const preview = page.locator('.van-image-preview')
      await open('/packages/shop/pages/goods_details/index?id=1101')
      await drag(gallery, { x: -170, flick: true })
      await see(/^2\/\d$/)
      // The release at the end of a drag must not count as a tap, which would open the preview.
      expect(await preview.count()).toBe(0)

      await tap(gallery.locator('.van-swipe-item').nth(1))
      const count = preview.locator('.van-image-preview__index')
      // parseInt stops at the first character that is not a digit, so a text like "2 / 5" gives 2.
      const first = parseInt(await count.innerText())
      await drag(preview, { x: -170, flick: true })
      await expect.poll(async () => parseInt(await count.innerText())).toBe(first + 1)
      await tap(preview)
      await preview.waitFor({ state: 'hidden' })
    },
    options,
  )

  journey(
    `A row is drawn sideways and a list down, and nothing opens or is selected (${hand})`,
    async ({ page, open, school, signedIn }) => {
      await signedIn()
      await open()
      const row = page.locator('.scroller .scroller').filter({ hasText: '金牌讲师' })
      await drag(row, { x: -60 })
      expect(await scrolled(row)).toBeGreaterThan(20)
      // A mouse that is drawn across text normally selects it.
      expect(await page.evaluate(() => String(getSelection()))).toBe('')
      expect(await page.locator('[data-page]').count()).toBe(1)

      await open('/packages/home/pages/news/news')
      // Further pages of the list may be fetched as well, so requests for page 1 alone are
      // counted: one from opening, one from the pull.
      const firstPages = async () =>
        (await school.requests('/consume2/member/getOrgNews')).filter(
          ({ query }) => query.pageNum === '1',
        )
      await drag(page.locator('.van-pull-refresh img').first(), { y: 150 })
      await expect.poll(firstPages).toHaveLength(2)
      expect(await page.locator('[data-page]').count()).toBe(1)
    },
    options,
  )

  journey(
    `The slider makes a question's text larger (${hand})`,
    async ({ page, open, tap, signedIn }) => {
      await signedIn()
      await open(freshPaper)
      await tap('练习模式')
      await tap('设置')
      await drag(page.getByRole('slider'), { x: 160 })
      expect(await page.getByRole('slider').getAttribute('aria-valuenow')).toBe('34')
    },
    options,
  )
}
