/*
 * Puts the download queue through a restart, a deletion, a lost network and a full disk. A journey
 * signs in, opens the chooser, taps lessons into the queue, and then compares the page's text with
 * the files in the browser's storage. Where timing or outcome matters, it first orders how the
 * school answers for a file, because an order has to be in place before the tap that causes the
 * request.
 */
import {
  cachePage,
  download,
  fileOf,
  openChooser,
  progressOf,
  queuePage,
  savedFiles,
} from '../../browser/steps/downloads'
import { expect, journey } from '../../browser/journey'

const first = '课程导学：这门课怎么学'
const second = '考试大纲与分值分布'
const length = 6 * 1024 * 1024
/**
 * 6,291,456 bytes at 400,000 a second take almost 16 seconds, which leaves time to interrupt. With
 * one slow answer, a later request for the file is not slowed.
 */
const slowly = { length, bytesPerSecond: 400_000, times: 1 }

journey('After a restart a download waits, and continues from the bytes it has', async (phone) => {
  const { page, school, open, tap, see } = phone
  await phone.signedIn()
  await openChooser(phone)
  await school.order({ path: fileOf(1110111), ...slowly })
  // Answers the request that continues after the restart, at full speed.
  await school.order({ path: fileOf(1110111), length })
  await tap(first)
  await see(/^下载中 \d+K\/S$/)
  await expect.poll(() => progressOf(page, first)).toBeGreaterThan(5)

  await open(cachePage)
  await tap('已暂停')
  await tap('全部开始')
  await see('下载完成')
  await see('6M/6M')
  const again = (await school.requests(fileOf(1110111))).at(-1)!
  // The first number in the range header is the byte to continue from. It must exceed 314,572, the
  // 5 percent that was awaited before the restart; a download from the beginning would ask from 0
  // or send no range.
  expect(Number(/\d+/.exec(again.headers.range!))).toBeGreaterThan(length / 20)
  expect(await savedFiles(page)).toEqual({ 'v-v1110111': length })
  await expect
    .poll(() => school.requests('/api-pro/school/member/videoDownloadLog/add'))
    .toHaveLength(1)
})

journey(
  'Deleting the running download starts the next; broken ones are offered again',
  async (phone) => {
    const { page, school, tap, see, gone } = phone
    await phone.signedIn()
    await openChooser(phone)
    await school.order({ path: fileOf(1110111), ...slowly })
    await school.order({ path: fileOf(1110112), breakAfter: 20_000, times: 1 })
    await school.order({ path: fileOf(1110113), status: 404, times: 1 })
    await tap('全部下载')
    await expect.poll(() => progressOf(page, first)).toBeGreaterThan(0)
    await tap(`删除 ${first}`)

    await see('存在下载失败的视频，是否重新下载')
    expect(await page.getByText('下载失败', { exact: true }).count()).toBe(2)
    await tap('确定')
    // The counts below do not wait, so the queue must have nothing left to pause by then.
    await gone('全部暂停')
    expect(await page.getByText('下载完成').count()).toBe(9)
    const files = await savedFiles(page)
    expect(files).not.toHaveProperty('v-v1110111')
    // One size for all files shows that the lesson cut off after 20,000 bytes was completed, not
    // kept as it was.
    expect(new Set(Object.values(files)).size).toBe(1)
  },
)

journey('A course that is deleted while it is being saved does not come back', async (phone) => {
  const { page, school, tap, see, gone, open } = phone
  await phone.signedIn()
  await openChooser(phone)
  await school.order({ path: fileOf(1110112), ...slowly })
  await tap('全部下载')
  await see('下载完成')
  await open(cachePage)
  await tap('已暂停')
  await tap('全部开始')
  await page.goBack()
  await tap('编辑')
  await tap('全选')
  await tap('删除（1）')
  await see('~ 暂无记录 ~')
  await gone(/个视频/)
  // Time enough for another lesson.
  await page.waitForTimeout(2000)
  expect(await savedFiles(page)).toEqual({})
})

journey('Without a network the queue waits, and then continues by itself', async (phone) => {
  const { page, tap, see } = phone
  await phone.signedIn()
  await openChooser(phone)
  await download(phone, first)
  phone.expectError(/ERR_INTERNET_DISCONNECTED/)
  await page.context().setOffline(true)
  await tap(second)
  await see('等待网络')
  expect(await page.getByText('网络异常请重试！').count()).toBe(0)
  await page.context().setOffline(false)
  await see('下载完成')
})

journey('A full disk stops the queue, and only the unfinished file is removed', async (phone) => {
  const { page, school, tap, see, at } = phone
  await phone.signedIn()
  await phone.open()
  const devtools = await page.context().newCDPSession(page)
  const { origin } = new URL(page.url())
  // Half the length is 3 MiB, so the second lesson cannot fit. The quota belongs to an origin,
  // which is known only after the app was opened.
  await devtools.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: length / 2 })
  await openChooser(phone)
  await school.order({ path: fileOf(1110112), length })
  await tap('全部下载')

  await see(`下载已暂停，“${second}”需要 6M 空间。请清理离线缓存后继续。`)
  expect(Object.keys(await savedFiles(page))).toEqual(['v-v1110111'])
  await tap('去清理')
  await at(cachePage)
  await see(/9 个视频/)
  await tap('已暂停')
  await at(queuePage)
})

journey('Files that are on no list are gone after the next start', async (phone) => {
  const { page } = phone
  await phone.signedIn()
  await openChooser(phone)
  await download(phone, first)
  await page.evaluate(async () => {
    // Without the create option this fails if the directory is missing, so a lesson must have been
    // saved before.
    const videos = await (await navigator.storage.getDirectory()).getDirectoryHandle('videos')
    await videos.getDirectoryHandle('v-stray', { create: true })
  })
  await phone.open()
  await expect.poll(async () => Object.keys(await savedFiles(page))).toEqual(['v-v1110111'])
})
