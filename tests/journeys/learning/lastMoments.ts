/*
 * Looks at the moments around the end of a lesson, when the next one is about to start and the
 * learner steps in. Holding the request for video addresses stretches that gap, so that a tap
 * surely falls into it. The journeys share one course, whose first lessons follow each other as
 * 1117711, 1117712 and 1117713.
 */
import { comeBack } from '../../browser/comeBack'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { playPage, playsAt, recordsSent, windToEnd } from '../../browser/steps/lesson'
import { showBars, tapControl, tapProgress, videoState } from '../../browser/steps/video'

const addresses = '/api-pro/school/course/video/playUrls'
const course = `${playPage}?id=11177`

journey('Rewinding from the end keeps the lesson, but a tap on play does not', async (help) => {
  const { page, open, signedIn, school } = help
  await signedIn()
  await open(course)
  await playsAt(page, 1117711, 0)
  // Set after the first lesson has started, so that the one held request is that of the next
  // lesson.
  const letThrough = await hold(page, addresses, { times: 1 })
  await windToEnd(page)
  await page.locator('.player-notice.waiting').waitFor()
  await tapControl(help, '播放')
  // A tap on play at the end, second 120, neither restarts the lesson nor hides that the next one
  // is being fetched.
  expect(await videoState(page)).toMatchObject({ isPlaying: false, second: 120 })
  await tapProgress(page, 60)
  await playsAt(page, 1117711, 60)
  await letThrough()
  // The late addresses must not take the place of the lesson that was rewound, which goes on from
  // where it is.
  await playsAt(page, 1117711, (await videoState(page)).second + 1)
  // The record keeps the end that was reached, 120, although the learner is back near 60.
  expect(await recordsSent(school, 1)).toMatchObject([{ moduleId: 1117711, playTime: 120 }])
})

journey('The chosen chapter plays, even if the current lesson ends first', async (help) => {
  const { page, open, tap, signedIn } = help
  await signedIn()
  await open(course)
  await playsAt(page, 1117711, 0)
  const letThrough = await hold(page, addresses)
  await tap('高频考点精讲（上）')
  await windToEnd(page)
  // The current lesson has ended while the chosen chapter still waits for its addresses. Left to
  // itself, the course would go on with 1117712, not 1117722.
  await expect.poll(async () => (await videoState(page)).isPlaying).toBe(false)
  await letThrough()
  await playsAt(page, 1117722, 0)
})

journey('A tap on "next" as the next lesson starts by itself skips none', async (help) => {
  const { page, open, signedIn } = help
  await signedIn()
  await open(course)
  await playsAt(page, 1117711, 0)
  await tapControl(help, '全屏')
  await showBars(page)
  // The click is made inside the page, in the very event that starts the next lesson; a tap from
  // outside would come too late. `once` keeps it from repeating. If it counted, 1117713 would
  // play.
  await page.getByRole('button', { name: '下一节' }).evaluate((button: HTMLElement) => {
    const video = document.querySelector('video')!
    video.addEventListener('play', () => button.click(), { once: true })
  })
  await windToEnd(page)
  await playsAt(page, 1117712, 1)
})

journey('A paused lesson that is dragged to its end is over at the next play', async (help) => {
  const { page, open, tap, signedIn, school } = help
  // The school sends the answers as JSON text within the JSON body, hence the separate
  // `stringify`.
  const answers = JSON.stringify([{ content: '对', isright: 1 }])
  const data = [{ showtime: 120, content: '听完了吗？', answers, isjump: 1 }]
  // Pausing first means that the drag arrives at the end without the lesson running out by itself.
  const dragToEnd = async () => {
    await tapControl(help, '暂停')
    await tapProgress(page, 120)
    await expect.poll(async () => (await videoState(page)).second).toBe(120)
  }
  await signedIn()
  await school.order({
    path: '/api-pro/school/course/videoQuestions',
    asking: { chapterId: 1117712 },
    body: { code: 200, data },
  })
  await open(course)
  // Like most widths, this one is no whole number of points.
  await page.addStyleTag({ content: '[aria-label="播放进度"] { max-width: 180.9px }' })
  await playsAt(page, 1117711, 0)
  await dragToEnd()
  await tapControl(help, '播放')
  await playsAt(page, 1117712, 1)
  await dragToEnd()
  // The question belongs to second 120, so the drag itself brings it up. Skipping it finishes the
  // lesson, and no tap on play is needed.
  await tap('跳过')
  await playsAt(page, 1117713, 0)
})

journey('A lesson now shorter than the learner’s place starts from its beginning', async (help) => {
  const { page, open, tap, signedIn, school } = help
  const data = [
    { id: 6, moduleId: 1117711, playTime: 5, totalTime: 120, playProcess: 4 },
    { id: 7, moduleId: 1117721, playTime: 300, totalTime: 600, playProcess: 50 },
  ]
  await signedIn()
  await school.order({
    path: '/api-pro/school/member/videoLog/getLogByCourseId',
    body: { code: 200, data },
  })
  await open(course)
  await playsAt(page, 1117711, 5)
  // Holds the video file itself, so the page knows the new lesson but not yet its length when the
  // learner comes back.
  const letThrough = await hold(page, '/demo/videos/v1117721', { times: 1 })
  await tap('基本概念与常用术语')
  await expect.poll(async () => (await videoState(page)).second).toBe(0)
  // The page plays at every return, and the previous lesson was shorter than that place.
  await comeBack(page)
  await letThrough()
  await playsAt(page, 1117721, 0)
})
