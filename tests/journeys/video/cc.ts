/*
 * Plays courses on the CC player and checks what the learner notices: the kept position, tasks
 * that cannot be skipped, the end mask, screenshots, comments and the fallback without the
 * plug-in. The journeys read the state of the video element, whose address tells which service and
 * definition is playing.
 */
import { expect, journey } from '../../browser/journey'
import { playsAt, windToEnd } from '../../browser/steps/lesson'
import {
  playing,
  swipePicture,
  tapControl,
  tapProgress,
  videoState,
} from '../../browser/steps/video'

const course = '/packages/course/views/coursePlay/coursePlay?id=11104'

journey('The CC player keeps its place when definition or medium change', async (help) => {
  const { page, open, tap, see, signedIn } = help
  await signedIn()
  await open(course)
  await playing(page, 2)
  await tapControl(help, '全屏')
  await tapProgress(page, 42)
  await see('重点来了，记笔记')
  await tapControl(help, '超清')
  await tap('标清')
  await expect.poll(async () => (await videoState(page)).address).toMatch(/LD\.mp4$/)
  await playing(page, 42, 70)

  await tapControl(help, '更多')
  await tap('音频播放')
  await see('音频播放中')
  await playing(page, 42, 80)
})

journey('In a task nothing is skipped, and the other player takes over again', async (help) => {
  const { page, open, tap, signedIn } = help
  await signedIn()
  await open(course.replace('11104', '11103'))
  await playing(page, 2, 120)
  await tap('近三年真题解析')
  await playsAt(page, 1110331, 2)
  // Neither the tap at 100 nor the swipe may move a task forward, so the next second follows and
  // the position stays below 30.
  await tapProgress(page, 100)
  await swipePicture(page, [0.2, 0.4], [0.9, 0.4])
  await playsAt(page, 1110331, (await videoState(page)).second + 1)
  expect((await videoState(page)).second).toBeLessThan(30)

  await tap('基本概念与常用术语')
  await playsAt(page, 1110321, 0)
})

journey('The end mask plays the last chapter again', async (help) => {
  const { page, open, tap, signedIn } = help
  await signedIn()
  await open(course)
  await playing(page, 2)
  await tap('考前必背清单')
  await playsAt(page, 1110433, 1)
  await windToEnd(page)
  await tap('已经全部播放完毕了哦')
  await playsAt(page, 1110433, 2)
})

journey('A screenshot and a comment count only once they are saved', async (help) => {
  const { page, open, tap, see, fill, signedIn, school } = help
  await signedIn()
  await open(course)
  await playing(page, 2)
  // Waits for the download from before the tap, since the event could otherwise pass unheard.
  const saved = page.waitForEvent('download')
  await tapControl(help, '截图')
  await see('已截图保存至本地')
  expect((await saved).suggestedFilename()).toMatch(/\.png$/)
  // From here on saving fails, so the page must not report success again.
  await page.evaluate(`phonePlugins.album = { save: () => Promise.reject(new Error('denied')) }`)
  await tapControl(help, '截图')
  await see('截图保存失败')

  await tapControl(help, '全屏')
  // Only the first sending is refused. The second one below types nothing, which proves that the
  // text was kept.
  await school.order({ path: '/demo/cc/barrage', body: { code: 500, msg: '发送太频繁' }, times: 1 })
  await tapControl(help, '发个友善的弹幕')
  await fill('弹幕走一波', '<b>听懂了')
  await tap('发送')
  await see('发送太频繁')
  await tapControl(help, '发个友善的弹幕')
  await tap('发送')
  await see('<b>听懂了')
})

journey(
  'Without the plug-in a chapter at both services plays on the platform player',
  async (help) => {
    const { page, open, signedIn } = help
    // Runs before the scripts of the page, so the app finds no plug-in from its start.
    await page.addInitScript(`window.phonePlugins = { 'HD-CCView-CCDownload': undefined }`)
    await signedIn()
    await open(course)
    await playing(page)
    expect((await videoState(page)).address).toContain('/v1110411/')
  },
)
