/*
 * Switches what plays, to another definition, another chapter or a saved copy, and checks that the
 * right place and records survive. Records are counted in the order the school got them, so a
 * journey waits for the first before it causes the second. Delays and holds make sure that the
 * page neither waits where it should go on nor stays silent where it has to wait.
 */
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { playPage, playsAt, recordsPath, recordsSent, windToEnd } from '../../browser/steps/lesson'
import { playing, tapControl, videoState } from '../../browser/steps/video'

journey('A new definition continues at once, and the back key ends full screen', async (help) => {
  const { page, signedIn, open, tap, at, school } = help
  await signedIn()
  await open()
  await tap('00:45')
  await playsAt(page, 1110121, 46)
  // The answer to a record takes 30 seconds here, and the new definition must not wait for it.
  await school.order({ path: recordsPath, delay: 30_000 })
  await tapControl(help, '全屏')
  await tapControl(help, '高清')
  await tap('超清')
  await expect.poll(async () => (await videoState(page)).address).toContain('HD.mp4')
  await playsAt(page, 1110121, 46)
  // The record covers the stretch before the change, so it names the old definition, SD, and the
  // second where that stretch began.
  expect(await recordsSent(school, 1)).toMatchObject([{ definition: 'SD', initialTime: 45 }])

  // The first press of the back key leaves full screen and not the page, as the tap and the
  // address below confirm.
  await page.goBack()
  await tap('试卷')
  await at(playPage)
  await tap('《基础知识》随堂测验')
  await at('/packages/exam/examInfo/examInfo')
})

journey('A course at CC plays there, chapter after chapter, and is recorded', async (help) => {
  const { page, signedIn, open, tap, school } = help
  await signedIn()
  await open(`${playPage}?id=11104`)
  await tap('高频考点精讲（上）')
  await playsAt(page, 1110422, 2)
  await windToEnd(page)
  await playsAt(page, 1110423, 0)
  // Polls for a match among the records, since the one for the finished chapter need not be the
  // last or the only one.
  await expect
    .poll(async () => (await school.requests(recordsPath)).map(({ body }) => JSON.parse(body)))
    .toContainEqual(expect.objectContaining({ moduleId: 1110422, playTime: 120 }))
  const asked = await school.requests('/api-pro/school/course/video/playUrls')
  expect(asked.at(-1)!.query).toMatchObject({ videoId: 'cc1110423', serviceProvider: '3' })
})

journey(
  'A chapter saved from the player plays without a network, and counts later',
  async (help) => {
    const { page, signedIn, open, tap, see, school, expectError } = help
    await signedIn()
    await open()
    await tap('00:45')
    await playsAt(page, 1110121, 46)
    await tapControl(help, '全屏')
    await tapControl(help, '更多')
    await tap('下载')
    await see('已加入加载队列')
    await page.goBack()
    await see('已下载')
    await tap('高频考点精讲（上）')
    await playsAt(page, 1110122, 2)
    // The first lesson's record has to be in before the network goes, so that the second one is
    // surely from 1110122.
    await recordsSent(school, 1)

    expectError(/Failed to load resource/)
    await page.context().setOffline(true)
    await tap('基本概念与常用术语')
    await playing(page, 46, 70)
    // A `blob:` address shows that the video comes from data in the browser and not from the
    // network.
    expect((await videoState(page)).address).toMatch(/^blob:/)
    await page.context().setOffline(false)
    // Chapter 1110122 was left while offline. Its record was kept and reaches the school once the
    // network is back.
    expect((await recordsSent(school, 2))[1]).toMatchObject({ moduleId: 1110122 })
  },
)

journey('A tapped chapter that loads slowly says so at the top', async (help) => {
  const { page, signedIn, open, tap } = help
  const ring = page.locator('.player-notice.waiting')
  await signedIn()
  // Without the records the start of the tapped chapter is unknown, so the ring shows until they
  // arrive.
  const letLogsThrough = await hold(page, '/api-pro/school/member/videoLog', { times: 1 })
  await open(`${playPage}?id=11101`)
  await tap('高频考点精讲（上）')
  await ring.waitFor()
  await letLogsThrough()
  await playsAt(page, 1110122, 1)
  await ring.waitFor({ state: 'detached' })

  const letThrough = await hold(page, '/api-pro/school/course/video/playUrls', { times: 1 })
  await tap('高频考点精讲（下）')
  await ring.waitFor()
  // The previous lesson plays on while the addresses of the next are held; the ring alone tells
  // that the tap was noticed.
  expect(await videoState(page)).toMatchObject({ isPlaying: true })
  await letThrough()
  await playsAt(page, 1110123, 0)
  await ring.waitFor({ state: 'detached' })
})
