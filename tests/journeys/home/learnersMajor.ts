/*
 * Follows the chosen major through profile changes, sign-ins, links, lost networks and second
 * phones, for vocational and self-study learners. Two shared checks carry most of it: isMarked
 * reads the chips on the home tab, and told reads what the school has received. They differ in
 * purpose, because a choice can show on the phone before the school knows of it. Changing members
 * or using another device then tests whether the choice can be restored.
 */
import type { Recorded } from '../../../demo/control'
import { expect, journey, type Help } from '../../browser/journey'
import { hold } from '../../browser/hold'
import { queryOf } from '../../browser/onPage'
import { subjectPage } from '../../browser/steps/bank'
import { checkout } from '../../browser/steps/checkout'
import { coursePage } from '../../browser/steps/coursePage'
import { changeMember, register, signIn } from '../../browser/steps/signIn'

const home = '/views/homes/home/home'
const majors = '/packages/course/views/majors/newMajors'
const tab = '/views/majors/course/majorCourse'
const notices = '/packages/home/pages/subscription/subscription'
const profile = '/packages/shop/pages/users/user_info/index'
const chosen = '/api-pro/school/member/choseMajor'

/** The only marked chip of the home tab, which comes first. */
const isMarked = ({ page }: Help, name: string) =>
  expect
    .poll(async () => {
      // Pages further back stay in the document as covered ones, so their chips have to be left
      // out.
      const chips = page.locator('[data-page]:not(.covered) nav[aria-label=考试] .chips button')
      const texts = await chips.allInnerTexts()
      const marks = await chips.evaluateAll((all) =>
        all.map((chip) => chip.getAttribute('aria-pressed')),
      )
      // Polls three facts together: the text of the first chip, the place of the first marked one
      // and the number of marks. For 法学 only ['法学', 0, 1] passes. A mark on the second chip gives
      // 1 in the middle, and two marks give 2 at the end.
      return [texts[0], marks.indexOf('true'), marks.filter((mark) => mark === 'true').length]
    })
    .toEqual([name, 0, 1])

/**
 * Lists the majors in the order in which the school received them, so a comparison also catches a
 * repeated or swapped message.
 */
const told = async ({ school }: Help) =>
  (await school.requests(chosen)).map(({ body }) => JSON.parse(body).majorId)

journey('The chosen major keeps its name after a new record and a sign-in', async (help) => {
  const { open, tap, fill, see, at, signedIn } = help
  await signedIn()
  await open(majors)
  await tap('健康养老')
  await tap('社会工作者')
  await at(home)
  await isMarked(help, '社会工作者')

  await open(profile)
  await fill('昵称', '小满同学')
  await tap('保存修改')
  await see('保存成功')
  await at(home)
  await isMarked(help, '社会工作者')

  // Another member signs in between, so the major and its name have to be found again for the
  // returning learner.
  await changeMember(help, 'xinren')
  await changeMember(help, 'xiaoman')
  await tap('首页')
  await isMarked(help, '社会工作者')
  await tap('全部考试')
  await see('已选考试意向(5)')
})

journey('The school also gets the last of two quick choices', async (help) => {
  const { open, tap, school, signedIn } = help
  await signedIn()
  await open()
  // Only the message for the first choice is slow, so the second choice is made while the first is
  // still under way.
  await school.order({ path: chosen, delay: 1500, times: 1 })
  await tap('健康管理师')
  await tap('心理咨询师')
  await isMarked(help, '心理咨询师')
  // The school has to receive 21 before 22. In the reverse order it would end up with the choice
  // that the learner has already left.
  await expect.poll(() => told(help)).toEqual([21, 22])
  await changeMember(help, 'xinren')
  await changeMember(help, 'xiaoman')
  await tap('首页')
  await isMarked(help, '心理咨询师')
})

journey('A choice without a network reaches the school later', async (help) => {
  const { page, open, tap, see, signedIn } = help
  await signedIn()
  await open()
  await isMarked(help, '消防设施操作员')
  // Lets the page finish this part before the network goes, so that the choice is what gets tested
  // offline.
  await see('专业师资')
  // Requests that fail offline show up as browser errors, which this journey has to announce as
  // expected.
  help.expectError(/ERR_INTERNET_DISCONNECTED/)
  await page.context().setOffline(true)
  await tap('健康管理师')
  await isMarked(help, '健康管理师')
  // The chip is marked although the school has heard nothing. Once the network is back, the
  // message must go out without another tap.
  expect(await told(help)).toEqual([])
  await page.context().setOffline(false)
  await expect.poll(() => told(help)).toEqual([21])
})

journey('A link to the courses of a major does not change the learner’s own', async (help) => {
  const { page, open, tap, see, gone, at, signedIn } = help
  await signedIn('zixue')
  // The majorId in the address counts for this page alone. Home and a later visit to the same tab
  // have to show 汉语言文学 again.
  await open(`${tab}?majorId=21`)
  await see('健康管理师')
  await see('辅导方案')
  await gone('汉语言文学')
  await tap('首页')
  await at(home)
  await isMarked(help, '汉语言文学')
  await tap('选课')
  await see('汉语言文学')
  await gone('健康管理师')
  await open()
  await page.reload()
  await isMarked(help, '汉语言文学')
})

journey('A region counts only once a major in it is chosen, for orders too', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  // Starts an order for the course and returns the region label that the checkout carries in its
  // address.
  const orderedFor = async (course: string) => {
    await open(`${coursePage}?id=${course}`)
    await tap('立即报名')
    await at(checkout)
    return queryOf(page).areaLabel
  }
  // Picks a region on the page of majors without choosing a major in it. 文史类 shows that the
  // specialties of the region have arrived.
  const lookAt = async (region: string) => {
    await open(`${majors}?active=2`)
    await tap('地区')
    // The region that the phone is in is listed twice.
    await tap(page.getByRole('button', { name: region, exact: true }).last())
    await see('文史类')
  }
  await signedIn('zixue')
  await lookAt('广东')
  await tap('关闭')
  await at(home)
  // 广东 was only looked at, so the order still goes to 湖南. After a tap on 汉语言文学 there, the next
  // order below goes to 广东.
  expect(await orderedFor('101001103')).toBe('湖南')

  await lookAt('广东')
  await tap('汉语言文学')
  await at(home)
  expect(await orderedFor('102001103')).toBe('广东')

  await lookAt('湖南')
  await see('已选考试意向(2)')
  // The learner's major now belongs to 广东, so while 湖南 is looked at neither of the two favourites
  // may be marked as current.
  expect(await page.locator('.favourite-majors [aria-current=true]').count()).toBe(0)
})

journey(
  'A learner whom an older release has left without a region has courses again',
  async (help) => {
    const { open, see, signedIn } = help
    // Starts with an empty record of the self-study major and no region, as the title describes.
    await signedIn('zixue', { zkMajorData: {}, adress: null })
    await open()
    await see(/汉语言文学.*班/)
    await isMarked(help, '汉语言文学')
    // The school is told 101001 without any tap. For self-study this is the major within its
    // region, which course queries call regionCategoryId, and not the specialtyId 9001.
    await expect.poll(() => told(help)).toEqual([101001])
  },
)

/** The first choice of a self-study learner. */
async function chooseLaw({ tap, see, at }: Help, next: Parameters<Help['at']>[0] = home) {
  // Specialties are listed only for a region, so the region comes first and 文史类 is awaited before
  // 法学 is tapped. The last step ends on the home tab unless the caller names the page that a link
  // asked for.
  await tap('选择地区')
  await tap('广东')
  await see('文史类')
  await tap('法学')
  await tap('立即开始学习')
  await at(next)
}

const waysIn: [string, (help: Help) => Promise<void>][] = [
  ['a sign-in', (help) => signIn(help, 'meimei')],
  ['a registration', (help) => register(help, '13700001111')],
]
// Both ways in run through the same steps, each as a journey of its own.
for (const [way, enter] of waysIn)
  journey(`A guest’s choice is kept after ${way}`, async (help) => {
    const { page, open, tap, see, at, school } = help
    // The countdown asks for the regions, which a school may keep for members.
    await school.order({ path: '/api-pro/common/selectDictDataByType', status: 401, times: 1 })
    await open('/?orgDeptId=707')
    await at(majors)
    await chooseLaw(help)
    await see('考试还有')
    await tap('我的')
    await tap('去登录')
    await enter(help)
    await at('/views/me/me')
    // The guest's choice is sent once there is a member to send it for. The id 102002 is 法学 in 广东.
    await expect.poll(() => told(help)).toEqual([102002])
    await tap('首页')
    await isMarked(help, '法学')
    await see(/法学.*班/)
    await page.reload()
    await isMarked(help, '法学')
  })

journey(
  'A newcomer can choose a major before their record has come, and keeps it',
  async (help) => {
    const { page, open, tap, see, at, signedIn } = help
    // The phone knows the member's id and nothing else, as it does until the full record has
    // arrived.
    await signedIn('meimei', { userInfo: { userId: 997, isIdOnly: true } })
    // The pattern needs a question mark or the end of the address after front/user, so longer
    // paths that begin alike are not held.
    const letThrough = await hold(page, /front\/user(\?|$)/, { heard: true })
    await open('/?orgDeptId=707')
    await see('请选择意向考试')
    await at(home)
    await tap('去选择')
    await chooseLaw(help)
    await isMarked(help, '法学')
    await expect.poll(() => told(help)).toEqual([102002])
    // The record that arrives now is older than the choice and must not replace it.
    await letThrough()
    await isMarked(help, '法学')
  },
)

journey('A self-study learner’s link offers a specialty, and takes no major away', async (help) => {
  const { open, tap, see, at, signedIn } = help
  await signedIn()
  // The link names a specialty for a learner with a vocational major. Closing the page of majors
  // has to leave that major in place.
  await open('/?orgDeptId=697&curMajorId=9001')
  await at(majors)
  await see('选择地区后查看可报考的专业')
  await tap('关闭')
  await at(home)
  await isMarked(help, '消防设施操作员')
})

journey(
  'A link to a self-study course leads to that course, also if newcomers have to choose first',
  async (help) => {
    const { open, see, at, signedIn, anotherDevice } = help
    await signedIn()
    await open(`${coursePage}?id=101001103&orgDeptId=697&curMajorId=9001`)
    await see('立即报名')
    await at(coursePage)

    for (const [next, query, content] of [
      [coursePage, 'id=101001103', '立即报名'],
      [tab, 'majorId=21', '健康管理师'],
    ] as const) {
      // Each link gets a fresh device, because a choice made for the first link would spare the
      // second one the detour.
      const phone = await anotherDevice()
      await phone.open(`${next}?${query}&orgDeptId=707`)
      await phone.at(majors)
      // The phone is spread last so that its page and actions win. In the other order, the taps
      // would go to the first device.
      await chooseLaw({ ...help, ...phone }, next)
      await phone.see(content)
    }
  },
)

journey(
  'A link signs a self-study learner in with their major, region and subjects',
  async (help) => {
    const { open, at, signedIn, school, anotherDevice } = help
    await signedIn('meimei')
    await open('/?orgDeptId=707')
    await at(majors)
    await chooseLaw(help)
    await expect.poll(() => told(help)).toEqual([102002])
    // Takes the token from the recorded message, so the link below signs in the same member. The
    // poll above ensures that this request exists.
    const [{ headers }] = (await school.requests(chosen)) as [Recorded]
    const token = headers.authorization!.replace('Bearer ', '')

    const phone = await anotherDevice()
    await phone.open(`${subjectPage}?commonly=1&orgDeptId=707&token=${token}&memberId=997`)
    await phone.see('法学概论')
    await phone.at(subjectPage)
    await phone.open(`${coursePage}?id=102002103&orgDeptId=707`)
    await phone.tap('立即报名')
    await phone.at(checkout)
    // The new phone had only the link to start from, yet the order has to carry the region chosen
    // on the first device.
    expect(queryOf(phone.page).areaLabel).toBe('广东')
  },
)

journey('A new phone also shows the self-study exam of a vocational learner', async (help) => {
  const { open, tap, signedIn, anotherDevice } = help
  await signedIn('zixue')
  await open()
  await tap('消防设施操作员')
  // Waits until the school knows of major 11. Otherwise the new phone could sign in before the
  // change and get the older state.
  await expect.poll(() => told(help)).toEqual([11])

  const phone = await anotherDevice()
  await phone.open('/views/me/me')
  await phone.tap('去登录')
  await signIn(phone, 'zixue')
  await phone.at('/views/me/me')
  await phone.tap('首页')
  await phone.see('汉语言文学')
  await phone.tap('全部考试')
  await phone.see('已选考试意向(2)')

  // The region of the news is the learner's own choice, and hides no exam.
  await phone.open(notices)
  await phone.tap('请选择')
  await phone.tap('广东')
  await phone.see('广东')
  await phone.open()
  await phone.see('汉语言文学')
  // After another sign-in the learner's exam and the region of the news must both still be there.
  await changeMember(phone, 'zixue')
  await phone.tap('首页')
  await phone.see('汉语言文学')
  await phone.open(notices)
  await phone.see('广东')
})
