import { hold } from '../../browser/hold'
import { journey } from '../../browser/journey'
import type { Phone } from '../../browser/phone'
import { playPage } from '../../browser/steps/lesson'
import { cachePage, download, openChooser, playsSavedAt } from '../../browser/steps/downloads'

const lesson = '课程导学：这门课怎么学'
const offlinePlayer = '/packages/course/views/downloadPage/courseInfo/courseInfo'
const course = /^已学\d+%$/

/** As in a tunnel: the phone takes itself for connected, and nothing comes. */
async function fallSilent({ page }: Phone) {
  // After each start the app fetches the code of the offline pages, which have these names.
  await page.waitForFunction(() => {
    const loaded = performance.getEntriesByType('resource').map(({ name }) => name)
    return ['downloadPage', 'downloading', 'courseInfo'].every((file) =>
      loaded.some((name) => name.includes(`/${file}`) && name.includes('.js')),
    )
  })
  await hold(page, /^http/)
}

journey('In a tunnel the saved lessons are two taps away', async (phone) => {
  const { page, open, tap, at } = phone
  await phone.signedIn()
  await openChooser(phone)
  await download(phone, lesson)
  await open('/views/study/study')
  await fallSilent(phone)
  await tap('离线缓存')
  // The tab below has learnt courses too.
  await at(cachePage)
  await tap(course)
  await at(offlinePlayer)
  await tap(lesson)
  await playsSavedAt(page, 1)
})

journey('A page that waits in a tunnel leads to the saved lessons', async (phone) => {
  const { page, open, tap, at } = phone
  await phone.signedIn()
  await openChooser(phone)
  await download(phone, lesson)
  await open('/views/study/study')
  await fallSilent(phone)
  await tap(page.getByRole('button', { name: /基础知识精讲/ }).first())
  await at(playPage)
  await tap('去看离线视频')
  await at(cachePage)
  await tap(course)
  await tap(lesson)
  await playsSavedAt(page, 1)
})
