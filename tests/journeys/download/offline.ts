/*
 * Journeys through lessons saved on the phone: downloading, playing without the school, keeping
 * the learner's place, deleting files and sending the records later. Most open the list of saved
 * courses with `noNet=1`, which makes the app behave as if offline while the browser stays
 * connected, so an unwanted request would still be noticed. One journey cuts the connection for
 * real and relies on the service worker. Records made offline wait on the phone and go to the
 * school when the app is next opened normally.
 */
import { comeBack } from '../../browser/comeBack'
import {
  cachePage,
  download,
  fileOf,
  openChooser,
  playsSavedAt,
  savedFiles,
} from '../../browser/steps/downloads'
import { expect, journey } from '../../browser/journey'
import { playPage, playsAt, recordsPath, windToEnd } from '../../browser/steps/lesson'
import { changeMember } from '../../browser/steps/signIn'
import type { Phone } from '../../browser/phone'

/**
 * In course 11101, `first` is chapter 1110111, which the learner has finished, and `later` is
 * 1110121, which the school has at second 45.
 */
const first = '课程导学：这门课怎么学'
const second = '考试大纲与分值分布'
const later = '基本概念与常用术语'

/**
 * A saved course is found by its progress label, so this needs a list with a single match. In edit
 * mode the same tap selects the course.
 */
const tapCourse = ({ tap }: Phone) => tap(/^已学\d+%$/)
/**
 * Jumps within the video without the player's controls. The last `video` element is taken, as a
 * page may hold more than one.
 */
const seek = ({ page }: Phone, to: number) =>
  page
    .locator('video')
    .last()
    .evaluate((video: HTMLVideoElement, at) => (video.currentTime = at), to)

journey('Saved chapters play one after the other, ask nothing, and count later', async (phone) => {
  const { page, school, open, tap, see, gone } = phone
  await phone.signedIn()
  await openChooser(phone)
  await download(phone, first)
  await download(phone, later)
  await tap(first)
  await see('您已下载')

  await open('/')
  await open(`${cachePage}?noNet=1`)
  // The download and the normal opening made requests of their own. They are cleared so that the
  // checks below see what offline playback asks for.
  await school.reset()
  await tapCourse(phone)
  await tap(second)
  await see('这节课没有下载哦')
  await tap(first)
  await playsSavedAt(page, 1)
  await windToEnd(page)
  await tap('播放下一章')
  // The next chapter is the next saved one: `second` is passed over, and `later` starts at its own
  // place, 45.
  await playsSavedAt(page, 45)
  await windToEnd(page)
  await see('重新播放')
  await gone('播放下一章')
  await tap(first)
  await playsSavedAt(page, 0)
  await seek(phone, 60)
  await playsSavedAt(page, 61)
  await page.goBack()
  await see('已学100%')
  for (const path of ['/api-pro/school/course', '/api-pro/school/member/videoLog', '/demo/videos'])
    expect(await school.requests(path)).toEqual([])

  await open('/')
  // First was played twice but yields one record, and `later` the other. They are sent once the
  // app opens with a network.
  await expect.poll(() => school.requests(recordsPath)).toHaveLength(2)
  const records = (await school.requests(recordsPath)).map(({ body }) => JSON.parse(body))
  const ofFirst = records.find(({ moduleId }) => moduleId === 1110111)
  expect(ofFirst).toMatchObject({ courseId: '11101', initialTime: 0, totalTime: 120 })
  expect(ofFirst.playTime).toBeGreaterThanOrEqual(60)
  expect(ofFirst.countTimePlay).toBeGreaterThan(1)
})

journey('A lesson that was opened from the saved courses counts there at once', async (phone) => {
  const { page, school, open, see } = phone
  await phone.signedIn()
  await openChooser(phone)
  await download(phone, later)
  await open(cachePage)
  await see('已学33%')
  await tapCourse(phone)
  await playsSavedAt(page, 45)
  await seek(phone, 110)
  await playsSavedAt(page, 110)
  await page.goBack()
  // The range leaves room for the seconds that pass between the jump to 110 and leaving the page.
  await see(/^已学(3[89]|40)%$/)

  const owned = '/api-pro/school/member/getMyCourse'
  await school.reset()
  // The order has no `times`, so every reload of the owned courses fails from here on.
  await school.order({ path: owned, body: { code: 500, msg: '服务繁忙' } })
  await comeBack(page)
  await expect.poll(() => school.requests(owned)).not.toHaveLength(0)
  // The request has been made by now. The pause lets its failure take effect, which must not bring
  // back the older progress.
  await page.waitForTimeout(500)
  await see(/^已学(3[89]|40)%$/)
})

journey('A saved file that the phone cannot play gives way to the school’s', async (phone) => {
  const { page, open } = phone
  const file = `**${fileOf(1110121)}*`
  // These bytes are no video. With `times: 1` the download receives them, and later requests get
  // the real file.
  await page.route(file, (route) => route.fulfill({ body: 'FLV'.repeat(999) }), { times: 1 })
  await phone.signedIn()
  await openChooser(phone)
  await download(phone, later)
  await open(`${playPage}?id=11101`)
  // The saved file cannot play, so the player has to turn to the school's, and still at the
  // recorded second.
  await playsAt(page, 1110121, 45)
})

journey('The offline player offers to continue where the learner left the app', async (phone) => {
  const { page, open, tap, see } = phone
  await phone.signedIn()
  await openChooser(phone)
  await download(phone, later)
  await open(`${cachePage}?noNet=1`)
  await tapCourse(phone)
  await tap(later)
  await playsSavedAt(page, 45)
  await comeBack(page)
  await playsSavedAt(page, 45)
  await tap('倍速')
  await tap('1.5')
  expect(
    await page.locator('video').evaluate((video: HTMLVideoElement) => video.playbackRate),
  ).toBe(1.5)
  await seek(phone, 70)
  await playsSavedAt(page, 70)
  // Leaving the app stores the place, which the list shows at once and the reloaded page offers
  // below.
  await comeBack(page)
  await see(/^已学[56]\d%$/)

  await page.reload()
  // 70 seconds is 01:10. The pattern accepts up to 01:29, as the video ran on a little after the
  // jump.
  await tap(/^记忆您上次看到01:[12]\d$/)
  await playsSavedAt(page, 70)
})

journey('A saved lesson begins where the learner is, and never sets them back', async (phone) => {
  const { page, school, open, tap, see } = phone
  await phone.signedIn()
  await openChooser(phone)
  await download(phone, first)
  await download(phone, later)
  await open(`${cachePage}?noNet=1`)
  await tapCourse(phone)
  await see('已学完')
  await see('已学37%')
  await tap(later)
  await playsSavedAt(page, 45)
  // A jump back from 45 to 10 must not lower the learner's progress, which is checked at the end.
  await seek(phone, 10)
  await playsSavedAt(page, 11)
  await tap(first)
  // A finished lesson starts again from its beginning.
  await playsSavedAt(page, 2)
  await page.goBack()
  await phone.at(cachePage)

  await open(`${playPage}?id=11101`)
  // The chapter was played again for only a few seconds, yet its record must give 120, the end
  // reached earlier.
  await expect
    .poll(async () => (await school.requests(recordsPath)).map(({ body }) => body).join())
    .toMatch(/1110111.*"playTime":120/)
  await see('已学100%')
  // 37% is where the learner stood before jumping back, so anything lower would be a loss.
  await see(/^已学([4-7]\d|3[7-9])%$/)

  // Each member has their own place in a lesson.
  await open('/')
  await changeMember(phone, 'xinren')
  await open(`${cachePage}?noNet=1`)
  await tapCourse(phone)
  await see('未学')
  await phone.gone('已学完')
})

journey('Deleting a course removes its files, even if one is missing already', async (phone) => {
  const { page, open, tap, see } = phone
  await phone.signedIn()
  await openChooser(phone)
  await download(phone, first)
  await download(phone, second)
  // Removes one saved lesson directly from the browser's private file system, so that the app
  // still lists it but no longer has it.
  await page.evaluate(async () => {
    const videos = await (await navigator.storage.getDirectory()).getDirectoryHandle('videos')
    await videos.removeEntry('v-v1110111', { recursive: true })
  })
  // With a network, the player does not need the file.
  await open(`${playPage}?id=11101`)
  await tap(first)
  await playsAt(page, 1110111, 1)
  await open(cachePage)
  await see(/^已学\d+%$/)
  // The size comes from the file that is left, and is not zero.
  await see(/^[1-9]\d*K$/)
  await tap('编辑')
  await tap('删除')
  await see('没有选中的课程')
  await tap('全选')
  // The number counts courses and not files: both lessons belong to one.
  await tap('删除（1）')
  await see('~ 暂无记录 ~')
  await see('编辑')
  expect(await savedFiles(page)).toEqual({})

  // The list without a network still has the course after its files are gone, now at 0M, and it is
  // deleted there separately.
  await open(`${cachePage}?noNet=1`)
  await see('0M')
  await tap('编辑')
  await tapCourse(phone)
  await tap('删除（1）')
  await see('~ 暂无记录 ~')
})

journey('The files on the phone can be listed and deleted, whoever saved them', async (phone) => {
  const { page, open, at, tap, see } = phone
  await phone.signedIn()
  // Another year's version of a course that she owns.
  await openChooser(phone, 11107)
  await download(phone, first)
  await open(cachePage)
  await tapCourse(phone)
  await at(playPage)
  await see('下载视频')

  await open('/')
  await changeMember(phone, 'xinren')
  await open(cachePage)
  // The files stay on the phone when the member changes. The new one is told that the course is
  // not open to them, but can delete it.
  await see('当前账号未开通')
  await tap('编辑')
  await tap('全选')
  await tap('删除（1）')
  await see('~ 暂无记录 ~')
  expect(await savedFiles(page)).toEqual({})
})

// A development server has no service worker.
if (!process.env.APP)
  journey(
    'The app starts without a network, and plays a lesson that came as a list',
    async (phone) => {
      const { page, open, tap } = phone
      await phone.signedIn()
      await openChooser(phone, 11107)
      await download(phone, first)
      // This lesson comes as a list of pieces, and the download must have fetched the pieces too.
      expect(await phone.school.requests('/demo/videos/hls1110711/piece5')).not.toEqual([])
      // A page can load without a network only once a service worker controls it, and installing
      // one takes time.
      await page.waitForFunction(() => navigator.serviceWorker.controller, null, {
        timeout: 45_000,
      })

      // From now on, the home tab opens with what it last showed, and not with the failure screen.
      await open('/')
      // The home page has to have stored what it showed before the connection is cut.
      await page.waitForFunction(() => localStorage.getItem('still'))

      phone.expectError(/ERR_INTERNET_DISCONNECTED/)
      await page.context().setOffline(true)
      await open('/')
      await tap('去看离线视频')
      await tapCourse(phone)
      await tap(first)
      await playsSavedAt(page, 0)
      await seek(phone, 90)
      await playsSavedAt(page, 90)

      await page.goBack()
      await phone.at(cachePage)
      await page.goBack()
      await phone.see('网络未连接')
      await tap('学习')
      await tap('离线缓存')
      // The tab below has learnt courses too.
      await phone.at(cachePage)
      await tapCourse(phone)
      await tap(first)
      // The place reached before, 90, was kept on the phone while there was no network at all.
      await playsSavedAt(page, 90)

      await open('/')
      await phone.see('网络未连接')
      await page.context().setOffline(false)
      // The failure screen goes away by itself when the network returns, with no reload or tap.
      await phone.gone('网络未连接')
    },
    { serviceWorkers: 'allow' },
  )

journey('A CC lesson saved inside a package is listed and recorded under it', async (phone) => {
  const { page, school, open, tap, see } = phone
  await phone.signedIn()
  await open('/packages/me/views/myCourse/mealInfo/mealInfo?courseId=11501')
  await tap(page.getByText('综合实操精讲').last())
  await tap('下载视频')
  await download(phone, later)
  // The download asks for a source address and names the provider, which the id of this video
  // calls for.
  const [asked] = await school.requests('/api-pro/school/course/video/playSourceUrl')
  expect(asked!.query).toMatchObject({ videoId: 'cc1110421', serviceProvider: '3' })

  await open(cachePage)
  await tapCourse(phone)
  // The package is one entry in the list, and opening it shows the course inside.
  await see('共1个课程')

  await open(`${cachePage}?noNet=1`)
  await tapCourse(phone)
  await tap(later)
  await playsSavedAt(page, 2)
  await open('/')
  await expect
    .poll(async () => (await school.requests(recordsPath)).map(({ body }) => JSON.parse(body)))
    .toContainEqual(
      expect.objectContaining({
        moduleId: 1110421,
        courseId: '11104',
        mealId: '11501',
        definition: 'HD',
      }),
    )
})

journey('Two windows send a pending record once', async (phone) => {
  const { page, school, open, tap } = phone
  await phone.signedIn()
  await openChooser(phone)
  await download(phone, first)
  await open(`${cachePage}?noNet=1`)
  await tapCourse(phone)
  await tap(first)
  await playsSavedAt(page, 2)
  await page.goBack()
  await phone.at(cachePage)

  // The slow answer keeps the first window's request open while the second starts, so that both
  // could try to send the same record.
  await school.order({ path: recordsPath, delay: 1500 })
  const other = await page.context().newPage()
  // Listening starts before either window loads. The chapter's id in the posted data tells this
  // answer from others.
  const answered = page
    .context()
    .waitForEvent('response', (answer) => !!answer.request().postData()?.includes('1110111'))
  await Promise.all([other.goto('/mobile/'), open('/')])
  await answered
  // `navigator.locks.query()` lists held and waiting locks of both windows. Once none contains
  // `owed/`, neither is still sending, and the count below is final.
  await expect
    .poll(() => page.evaluate(async () => JSON.stringify(await navigator.locks.query())))
    .not.toContain('owed/')
  // The play page under the chooser may have left a record of its own chapter.
  const records = (await school.requests(recordsPath)).map(({ body }) => JSON.parse(body))
  expect(records.filter(({ moduleId }) => moduleId == 1110111)).toHaveLength(1)
})
