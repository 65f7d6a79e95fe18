/*
 * Checks what happens when the school receives a request but its answer never reaches the page.
 * The page must then ask how things stand instead of sending the request again, so the journeys
 * lose the answer, let the first inquiry fail and count what was sent. A table supplies the claims
 * and the attendance, while a question and an outright refusal have journeys of their own.
 */
import { expect, journey } from '../../browser/journey'
import { coursePage, courseInfoPath } from '../../browser/steps/coursePage'

const views = '/packages/course/views'
const lecture = `${views}/faceCourse/faceCourse`
const member = '/api-pro/school/member'
const busy = { code: 500, msg: '服务繁忙' }

/**
 * `path` is the request whose answer gets lost, and `asks` is the one that reveals the outcome.
 * The handouts entry replaces `asks` after spreading this object, so the later value wins.
 */
const claim = { path: `${member}/addFreeOrder`, asks: courseInfoPath }
const deeds = [
  {
    ...claim,
    name: 'claim',
    address: `${coursePage}?id=11151`,
    taps: ['免费领课'],
    after: '去学习',
  },
  {
    ...claim,
    name: 'claim from the list',
    address: `${views}/freeCourses/freeCourses`,
    taps: ['免费领取'],
    after: '已领取',
  },
  {
    ...claim,
    name: 'claim of handouts',
    address: `${views}/pagesCourse/pagesCourse`,
    asks: `${member}/material/getMyMaterials`,
    taps: ['领取', '免费领取'],
    after: '领取成功',
  },
  {
    ...claim,
    name: 'booking',
    address: `${lecture}?id=11603`,
    taps: ['立即预约'],
    after: '还未到签到时间',
  },
  {
    name: 'attendance',
    path: `${member}/lecture/signIn`,
    asks: courseInfoPath,
    address: `${lecture}?id=11605`,
    taps: ['立即签到'],
    after: '离场退签',
  },
]

for (const { name, path, asks, address, taps, after } of deeds)
  journey(`A lost ${name} is in doubt until the school has been asked`, async (help) => {
    const { page, signedIn, open, tap, see, gone, school } = help
    await signedIn()
    await open(address)
    // The page must have loaded first. Its opening may request `asks` too, and would use up the
    // single busy answer meant for the inquiry.
    await see(taps[0]!)
    await school.order({ path, lose: 'gateway' })
    await school.order({ path: asks, body: busy, times: 1 })
    for (const text of taps)
      await tap(page.getByRole('button', { name: text, exact: true }).first())
    await see('重新查询')
    await tap('重新查询')
    await see(after)
    await gone(/结果尚未确认/)
    // The repeated inquiry must settle the matter without a second request to `path`.
    expect(await school.requests(path)).toHaveLength(1)
  })

journey('A question whose answer was lost is not sent twice', async (help) => {
  const { page, signedIn, open, tap, see, fill, school } = help
  const path = `${member}/courseQuestion/add`
  await signedIn()
  await open(`${lecture}?id=11601`)
  await fill('请输入问题…', '要带安全帽吗')
  await school.order({ path, lose: true })
  await school.order({ path: courseInfoPath, body: busy, times: 1 })
  await tap('发布问题')
  await see('发布结果尚未确认，请稍后再试')
  // This tap finds the question already posted and shows it, so the count below stays at 1.
  await tap('发布问题')
  await page.locator('article', { hasText: '要带安全帽吗' }).waitFor()
  expect(await school.requests(path)).toHaveLength(1)
})

journey('A refused claim of handouts reloads their list', async (help) => {
  const { signedIn, open, tap, see, school } = help
  await signedIn()
  await open(`${views}/pagesCourse/pagesCourse`)
  // The answer has code 200, yet status 0 means that nothing was claimed.
  await school.order({ path: claim.path, body: { code: 200, data: { status: 0 } } })
  await tap('领取')
  await tap('免费领取')
  await see('领取失败！')
  // One request comes from opening the page, the other from the refusal.
  await expect
    .poll(() => school.requests('/api-pro/school/course/material/getTypes'))
    .toHaveLength(2)
})
