/*
 * Deals with lessons that are played again, where the learner's place and the furthest place known
 * to the school differ. The first two journeys reopen a lesson and expect the place where it was
 * left. The last group finishes a chapter twice, loses the second record in different ways and
 * expects it to arrive exactly once after the return.
 */
import { comeBack } from '../../browser/comeBack'
import { nextAnswer } from '../../browser/hold'
import { expect, journey, type Help } from '../../browser/journey'
import { playPage, playsAt, recordsPath, recordsSent, windToEnd } from '../../browser/steps/lesson'

const halfway = `${playPage}?id=11102&moduleId=1110233&replay=0&playTime=60`
const storedLogsPath = '/api-pro/school/member/videoLog/getLogByCourseId'
const storedLogs = new RegExp(storedLogsPath)

journey('A finished lesson that is heard again goes on where the learner left it', async (help) => {
  const { page, open, tap, signedIn, school } = help
  await signedIn()
  await open(`${playPage}?id=11101`)
  await tap('考试大纲与分值分布')
  await playsAt(page, 1110112, 0)
  await page.locator('video').evaluate((video: HTMLVideoElement) => (video.currentTime = 60))
  await playsAt(page, 1110112, 61)
  await page.goBack()
  await open(`${playPage}?id=11101`)
  // The page resumes near 60, where the learner was, although the lesson was finished before.
  await playsAt(page, 1110112, 60)
  // What the school knows is still the furthest place.
  await expect
    .poll(async () => (await school.requests(recordsPath)).map(({ body }) => JSON.parse(body)))
    .toContainEqual(expect.objectContaining({ moduleId: 1110112, playTime: 120 }))
})

journey(
  'A lesson opened again at once goes on, even if the school lists records late',
  async (help) => {
    const { page, open, signedIn, school } = help
    // An answer from before the lesson was heard further: 45 of 120 seconds is 37.5 percent, given
    // as 37. With no `times`, the order holds for the second opening too.
    const stale = { id: 1, moduleId: 1110121, playTime: 45, totalTime: 120, playProcess: 37 }
    await school.order({ path: storedLogsPath, body: { code: 200, data: [stale] } })
    await signedIn()
    await open(`${playPage}?id=11101`)
    await playsAt(page, 1110121, 45)
    await page.locator('video').evaluate((video: HTMLVideoElement) => (video.currentTime = 80))
    await playsAt(page, 1110121, 80)
    const answered = nextAnswer(page, /addVideoLog/)
    await comeBack(page)
    // The record has to be answered before the page is opened again; the place it carries is newer
    // than the school's list.
    await answered

    // The phone has thrown the app away meanwhile.
    await open(`${playPage}?id=11101`)
    // Of the two places, 80 from this phone and 45 from the school's list, the newer one wins.
    await playsAt(page, 1110121, 80)
  },
)

/**
 * Ways to lose the second record. Each runs when the video is loaded and before the lesson ends,
 * and the browser errors it causes are announced first.
 */
const losses: Record<string, (help: Help) => Promise<unknown>> = {
  'without a network': ({ page, expectError }) => {
    expectError(/ERR_INTERNET_DISCONNECTED/)
    return page.context().setOffline(true)
  },
  'when its record is lost': ({ page, expectError }) => {
    expectError(/ERR_FAILED/)
    return page.route(/addVideoLog/, (route) => route.abort(), { times: 1 })
  },
  'when a gateway answers': ({ school }) =>
    school.order({ path: recordsPath, lose: 'gateway', times: 1 }),
}

/**
 * Runs in the browser. A second visit starts at the last seconds, which are too few for the
 * journey.
 */
function isFarFromEnd() {
  const video = document.querySelector('video')
  // A false result makes `waitForFunction` try again, so this waits until the video plays.
  if (!video || video.paused) return false
  if (video.currentTime > 100) video.currentTime = 60
  const { buffered, duration } = video
  // The rest of the video must be loaded to within half a second of its end, because the network
  // may be cut next and the lesson still has to finish.
  return buffered.length > 0 && buffered.end(buffered.length - 1) > duration - 0.5
}

for (const [name, lose] of Object.entries(losses))
  journey(`A finished chapter that is finished again counts once more, ${name}`, async (help) => {
    const { page, open, see, signedIn, school } = help
    // Opens the chapter, lets `before` break the connection if given, and winds to the end. The
    // loss comes after loading, since the page could not open without a network.
    const finish = async (before?: typeof lose) => {
      await open(halfway)
      await page.waitForFunction(isFarFromEnd)
      await before?.(help)
      // Watches for the attempt to report, which is made even if it is bound to fail.
      const reported = page.waitForRequest(/videoLog/)
      await windToEnd(page)
      await see('已经全部播放完毕了哦')
      await reported
    }
    await signedIn()
    await finish()
    await recordsSent(school, 1)

    await finish(lose)
    const asked = page.waitForResponse(storedLogs)
    // Changes nothing for the losses that left the network on, so the three journeys can share
    // these steps.
    await page.context().setOffline(false)
    await comeBack(page)
    await asked
    await recordsSent(school, 2)
    // Pending records go out before the page requests its own.
    await Promise.all([page.waitForResponse(storedLogs), open(`${playPage}?id=11102`)])
    await see('已学100%')
    // Still two records after another opening: the lost one was made up for and not sent a third
    // time.
    expect(await recordsSent(school, 2)).toMatchObject([{ playTime: 120 }, { playTime: 120 }])
  })
