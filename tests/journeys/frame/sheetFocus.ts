/*
 * Checks which element has the focus after a sheet opens, a sheet closes or a question in a lesson
 * ends. The journeys type on the keyboard or read the focused element, so they notice a focus that
 * has moved although the screen looks right.
 */
import { expect, journey } from '../../browser/journey'
import { freshPaper } from '../../browser/steps/answering'
import { playing } from '../../browser/steps/video'

journey('A sheet that opens late takes no field from somebody who types', async (help) => {
  const { page, school, signedIn, open, tap } = help
  await signedIn()
  // Two seconds leave time to tap the field and type before the list of banks arrives and its
  // sheet opens.
  await school.order({ path: '/api-shop/front/extract/bank', delay: 2000 })
  await open('/packages/shop/pages/users/user_cash/index')
  await tap('请选择银行')
  const number = page.getByPlaceholder('请填写卡号')
  await number.tap()
  await page.keyboard.type('6222')
  await page.getByRole('dialog', { name: '请选择银行' }).waitFor()
  // These keys go to whatever has the focus. Had the sheet taken it, the field would hold 6222 and
  // not 62220233.
  await page.keyboard.type('0233')
  expect(await number.inputValue()).toBe('62220233')
})

journey('A sheet that closes leaves the focus to the question it has opened', async (help) => {
  const { page, signedIn, open, tap } = help
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await tap('答题卡')
  await tap('交卷并查看结果')
  // The focus is tested only after the sheet has gone, as its closing is what could move it.
  await page.getByRole('dialog', { name: '答题卡' }).waitFor({ state: 'hidden' })
  // Tab moves on from the present focus, so the first stop has to be a button of the question that
  // has opened.
  await page.keyboard.press('Tab')
  expect(await page.locator(':focus').innerText()).toBe('继续做题')
})

journey('A lesson has the focus on its heading, also after a question', async (help) => {
  const { page, signedIn, open, tap } = help
  await signedIn()
  await open('/views/study/study')
  await tap(page.getByRole('button', { name: /设施保养精讲/ }))
  await playing(page)
  // This gives an empty list when nothing has the focus, so the poll can simply try again.
  const focused = () => page.locator(':focus').allInnerTexts()
  await expect.poll(focused).toEqual(['设施保养精讲'])
  // The jump saves playing the lesson up to the question that is tapped next.
  await page.locator('video').evaluate((video: HTMLVideoElement) => (video.currentTime = 19))
  await tap(/概念的定义/)
  await tap('提交')
  await tap('继续播放')
  await expect.poll(focused).toEqual(['设施保养精讲'])
})
