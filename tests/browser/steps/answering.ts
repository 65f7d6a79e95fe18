import type { Phone } from '../phone'
import type { School } from '../school'

export const examInfo = '/packages/exam/examInfo/examInfo'
export const examBegin = '/packages/exam/begin/examBegin'
export const report = '/packages/exam/report/report'

/** A past paper that nobody has started; see demo/data/exam for its questions. */
export const freshPaper = `${examInfo}?type=0&id=1101504`

/** The steps of a learner on the answering page. */
export function answering({ page, tap }: Phone) {
  const slide = page.locator('[data-page]:not(.covered) .slide:not([inert])')
  const option = (text: string) => slide.locator('.option').filter({ hasText: text })
  const isAt = (number: number) => slide.getByText(new RegExp(`^${number}/\\d+$`)).waitFor()
  const openCard = () => tap(page.getByRole('button', { name: '答题卡' }))
  return {
    slide,
    option,
    isAt,
    openCard,
    choose: (text: string) => tap(option(text)),
    async goTo(number: number) {
      await openCard()
      await tap(page.getByRole('button', { name: new RegExp(`^第${number}题，`) }))
      await page.getByRole('heading', { name: '答题卡' }).waitFor({ state: 'hidden' })
      await isAt(number)
    },
    async handIn() {
      await openCard()
      await tap('交卷并查看结果')
    },
  }
}

/** The bodies of the requests to one endpoint of the question bank, such as "paper/paperSubmit". */
export const sentTo = async (school: School, endpoint: string) =>
  (await school.requests(`/api-pro/exam/${endpoint}`)).map(({ body }) => JSON.parse(body))
