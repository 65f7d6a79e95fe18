/*
 * Checks what a page that was left open does when the learner comes back to it. One journey
 * changes the course info between two returns, and the other pauses the video from outside the
 * page's own controls. Both wait for the course info of a return where the page might otherwise be
 * judged too early.
 */
import type { Chapter } from '../../../src/domain/course/chapter'
import { changeAnswers } from '../../browser/changeAnswers'
import { comeBack } from '../../browser/comeBack'
import { nextAnswer } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { courseInfoPath, coursePage } from '../../browser/steps/coursePage'
import { playPage, playsAt } from '../../browser/steps/lesson'
import { videoState } from '../../browser/steps/video'

const today = '近三年真题解析'

for (const address of [`${playPage}?id=11101`, `${coursePage}?id=11101&tabIndex=1`])
  journey(`Today’s lesson shows on a page left open since yesterday, ${address}`, async (help) => {
    const { page, signedIn, open, see, gone, tap } = help
    // The function given to `changeAnswers` reads both flags at every answer, so turning one
    // changes what the next return brings.
    let isNextDay = false
    let lacksChapters = false
    // The course has no class ahead, for which the page would reload the chapters anyway.
    const isListed = ({ type, chapterName }: Chapter) =>
      type != 3 && (isNextDay || chapterName !== today)
    await signedIn()
    await changeAnswers(page, courseInfoPath, (name, value) => {
      if (name === 'chapters' && lacksChapters) return null
      return Array.isArray(value) ? value.filter(isListed) : value
    })
    await open(address)
    await playsAt(page, 1110121, 45)
    await gone(today)
    await tap('第一章 入门与考情')
    // The tap folds the chapter. It has to stay folded when the chapters are loaded anew, which is
    // checked again below.
    await gone('考试大纲与分值分布')

    isNextDay = true
    await comeBack(page)
    await see(today)
    await gone('考试大纲与分值分布')
    await playsAt(page, 1110121, (await videoState(page)).second + 1)

    lacksChapters = true
    // The lesson is on the page already, so without waiting for this answer the last check would
    // pass before the chapters went missing.
    const answered = nextAnswer(page, /course\/info/)
    await comeBack(page)
    await answered
    await see(today)
  })

journey(
  'A lesson that was paused with the headphones is still paused after a look at another app',
  async (help) => {
    const { page, signedIn, open } = help
    // Pauses the video element directly, as a headphone key does, so the page learns of it from
    // the video alone.
    const pressKey = () =>
      page.locator('video').evaluate((video: HTMLVideoElement) => video.pause())
    const returnTo = async () => {
      const asked = page.waitForResponse(/course\/info/)
      await comeBack(page)
      await asked
    }
    await signedIn()
    await open(`${playPage}?id=11101`)
    await playsAt(page, 1110121, 46)
    // A browser does the same when the app leaves the screen.
    await pressKey()
    await returnTo()
    await playsAt(page, 1110121, 46)

    await pressKey()
    // The time between pause and leaving makes the difference. A pause right before the return is
    // taken for the browser's and undone; after 1.2 seconds it counts as the learner's and stays.
    await page.waitForTimeout(1200)
    await returnTo()
    expect(await videoState(page)).toMatchObject({ isPlaying: false })
  },
)
