/*
 * Puts an audio element into texts that the server sends, starts it and counts what still plays
 * after the learner moves on. The answers have to be changed before the page opens, because the
 * page asks for its text while it loads. A count of one before the move shows that the later zero
 * is not due to a recording that never started.
 */
import type { Page } from 'playwright-core'
import { changeAnswers } from '../../browser/changeAnswers'
import { comeBack } from '../../browser/comeBack'
import { expect, journey } from '../../browser/journey'
import { answering, freshPaper } from '../../browser/steps/answering'

const recording = '<audio src="/demo/videos/v1110121/SD.mp4"></audio>'

/** Puts a recording into every text of this name. */
const withRecording = (page: Page, path: string, text: string) =>
  changeAnswers(page, path, (name, value) => (name === text ? recording + value : value))

/**
 * The promise of play is returned to evaluate, so the journey goes on only once playback has
 * begun, and fails if it is refused.
 */
const play = (page: Page) =>
  page
    .locator('audio')
    .first()
    .evaluate((audio: HTMLAudioElement) => audio.play())
/**
 * This covers the whole document, including pages that lie below another one. Without any audio
 * element the result is 0.
 */
const playing = (page: Page) =>
  page
    .locator('audio')
    .evaluateAll((all) => (all as HTMLAudioElement[]).filter(({ paused }) => !paused).length)

journey(
  'The recording of an article ends below the next page, not below another app',
  async (help) => {
    const { page, open, tap, at } = help
    await withRecording(page, '/api-pro/school/org/news/getNews', 'remark')
    await open('/packages/home/pages/newsDetail/newsDetail?newsId=11001')
    await play(page)
    await comeBack(page)
    expect(await playing(page)).toBe(1)
    // The link is added to the article's own text, so that the next page opens on top of the
    // article.
    await page.locator('.rich-text .box').evaluate((box) => {
      box.insertAdjacentHTML('afterbegin', '<a href="/packages/home/pages/news/news">更多资讯</a>')
    })
    await tap('更多资讯')
    await at('/packages/home/pages/news/news')
    expect(await playing(page)).toBe(0)
  },
)

journey('The recording of a question ends with its question', async (help) => {
  const { page, signedIn, open, tap } = help
  const { slide, goTo, isAt } = answering(help)
  await withRecording(page, '/api-pro/exam/', 'titleContent')
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await isAt(1)
  // Other questions can carry the recording too, so the element is looked up within the current
  // slide.
  await slide.locator('audio').evaluate((audio: HTMLAudioElement) => audio.play())
  expect(await playing(page)).toBe(1)
  await goTo(2)
  expect(await playing(page)).toBe(0)
})
