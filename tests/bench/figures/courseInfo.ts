import { coursePage, courseInfoPath } from '../../browser/steps/coursePage'
import { kilobytes, median, times, type Bench } from '../bench'
import { codeUntilDrawn, timeTap } from '../measures'
import type { SlowPhone } from '../slowPhone'

/** A course with this many chapters, ten in each folder. */
function courseOf(chapterCount: number) {
  const chapters = Array.from({ length: chapterCount / 10 }, (_, folder) => ({
    chapterId: folder * 100,
    chapterName: `第${folder + 1}章`,
    childrens: Array.from({ length: 10 }, (__, place) => ({
      chapterId: folder * 100 + place + 1,
      chapterName: `第${place + 1}节`,
      type: 1,
      isAudition: 0,
      dateLength: 600,
    })),
  }))
  return { code: 200, data: { courseId: 11102, courseName: '长课', salePrice: 1, chapters } }
}

async function timeFolding(phone: SlowPhone, chapterCount: number) {
  await phone.school.order({ path: courseInfoPath, body: courseOf(chapterCount), times: 1 })
  await phone.open(`${coursePage}?id=11102&tabIndex=1`)
  await phone.page.waitForLoadState('networkidle')
  // Find it by its class: a search by role among so many rows would keep the phone busy.
  const folder = phone.page.locator('.folder > button').first()
  const taps = []
  for (let tap = 0; tap < 15; tap++) taps.push(await timeTap(phone, folder))
  return median(taps)
}

export default async function courseInfoPage({ onNewPhone, show }: Bench) {
  const codeUntil = async (selector: string) =>
    kilobytes(
      await onNewPhone((phone) => codeUntilDrawn(phone, `${coursePage}?id=11101`, selector)),
    )
  show(
    'code of the course page until name and price show',
    await codeUntil('.course-info h1'),
    'at most 60 kB',
  )
  show('the same until its audition is there, with the player', await codeUntil('video'), '')

  await onNewPhone(async (phone) => {
    await phone.signedIn()
    await phone.open('/packages/home/pages/courses/courses')
    const card = phone.page.getByRole('button', { name: /零基础直达班/ })
    const taps = []
    for (let tap = 0; tap < 6; tap++) {
      await phone.page.locator('.page-leave-active').waitFor({ state: 'detached' })
      // The card shows name and price too, so wait for the validity. It shows at the same time, but
      // only on the page.
      taps.push(await timeTap(phone, card, '有效期：'))
      await phone.see('立即报名')
      await phone.page.goBack()
    }
    // The first tap also loads the code.
    const time = median(taps.slice(1)).toFixed()
    show('tap on a course until name and price show', `${time} ms`, 'at most 400 ms')
  })

  await onNewPhone(async (phone) => {
    const short = await timeFolding(phone, 20)
    const long = await timeFolding(phone, 2000)
    show('folding among 2,000 chapters against 20', times(long, short), 'at most 1.5 times')
  })
}
