/*
 * Walks a member from the application form for a certificate of study hours to the finished
 * picture, then checks a separate web page that lists a year's hours. Answers of the school's
 * service are replaced through `school.order`, and what the app sent is read back through
 * `school.requests`. An order, a hold or a route has to be in place before the step that causes
 * the request, otherwise the normal answer wins the race. Saving comes before drawing, so a
 * refused save must leave the member on the form.
 */
import type { Page } from 'playwright-core'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { changeMember } from '../../browser/steps/signIn'

const application = '/packages/course/views/applyCertificate/applyCertificate'
const drawing = '/packages/course/views/createCertificate/createCertificate'
const save = '/api-pro/school/member/updateProofLearningMemberInfo'

/**
 * `decode()` settles when the picture is ready to be shown and rejects if it cannot be read. The
 * size is therefore never that of a half-loaded picture, and a call whose result is ignored still
 * proves that the picture is good.
 */
const pixelsOf = (page: Page) =>
  page.getByAltText('学时证明').evaluate(async (picture: HTMLImageElement) => {
    await picture.decode()
    return [picture.naturalWidth, picture.naturalHeight]
  })

journey(
  'A certificate is drawn once its application is saved, with every subject',
  async (help) => {
    const { page, open, tap, see, fill, at, signedIn, school } = help
    await signedIn()
    await open('/packages/exam/reportList/reportList?curMajorId=222')
    await tap('申请学时证明')
    await see('初起火灾处置')
    await expect.poll(() => page.getByPlaceholder('请填写您的姓名').inputValue()).toBe('林小满')
    // Sixteen characters, two short of a full number, so the form has to refuse it.
    await fill('请填写您的身份证', '4301111996031800')
    await tap('确认申请')
    await see('输入的身份证格式不正确')
    // Blanks and a small x are accepted here. Reading the form again at the end of this journey
    // finds a capital X.
    await fill('请填写您的身份证', '430111 19960318 002x')
    // With `times: 1` the refusal is used up by the next tap, and the same button succeeds at the
    // second try.
    await school.order({ path: save, body: { code: 500, msg: '暂时不能申请' }, times: 1 })
    await tap('确认申请')
    await see('暂时不能申请')
    await at(application)

    await tap('确认申请')
    // A head and seven subjects, and the foot of the frame below them.
    const tableEnd = 137 + 8 * 26
    // The table ends at 137 + 208 = 345, the frame at 372, and the picture has four pixels for
    // each unit: 1500 by 1488.
    expect(await pixelsOf(page)).toEqual([375 * 4, (tableEnd + 27) * 4])
    // The wait starts before the tap, because a download that begins earlier than its listener
    // would be missed.
    const saving = page.waitForEvent('download')
    await tap('下载证明')
    expect((await saving).suggestedFilename()).toMatch(/^\d{4}年消防设施操作员学时证明\.png$/)
    await see('图片已下载')
    await open(application)
    await expect.poll(() => page.getByPlaceholder('请填写您的身份证').inputValue()).toMatch(/X$/)
  },
)

journey('A late record does not overwrite what the applicant has typed', async (help) => {
  const { page, open, fill, signedIn } = help
  await signedIn()
  const letThrough = await hold(page, '/api-pro/school/member/selectProofLearningMemberInfo')
  await open(application)
  await fill('请填写您的姓名', '林大满')
  await letThrough()
  const card = page.getByPlaceholder('请填写您的身份证')
  // The card number comes from the held record. Once it is there the record has been applied, so
  // the check of the name below cannot pass too early.
  await expect.poll(() => card.inputValue()).toBe('430111199603180024')
  expect(await page.getByPlaceholder('请填写您的姓名').inputValue()).toBe('林大满')
})

journey('The next member of a phone finds nothing of the last one’s certificate', async (help) => {
  const { page, open, tap, see, signedIn } = help
  await signedIn()
  await open(application)
  await expect.poll(() => page.getByPlaceholder('请填写您的姓名').inputValue()).toBe('林小满')
  await tap('确认申请')
  await see('下载证明')
  await open()
  await changeMember(help, 'xinren')
  await open(drawing)
  await see('返回上一页')
  // `count()` does not wait, so the line above first makes sure that the page has settled.
  expect(await page.getByAltText('学时证明').count()).toBe(0)
})

journey('Nobody can apply for a certificate without its subjects', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  await signedIn()
  // The pattern has to match the address to its end, so `selectProofLearningMemberInfo` still gets
  // its normal answer.
  await page.route('**/selectProofLearning', (call) =>
    call.fulfill({ json: { code: 500, msg: '稍后再试' } }),
  )
  await open(application)
  await see('加载失败')
  // From here the subjects can be loaded. The tap on the button has to fetch them itself, since
  // the first attempt brought none.
  await page.unrouteAll()
  await tap('确认申请')
  await at(drawing)
  expect(JSON.parse((await school.requests(save))[0]!.body).subjectList).toHaveLength(8)
})

journey('A certificate needs no background, and says if the album refuses it', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  // An init script runs before the page's own scripts at each load, so it is registered before the
  // first page opens.
  await page.addInitScript(() =>
    Object.assign(window, { phonePlugins: { album: { save: () => Promise.reject(new Error()) } } }),
  )
  await signedIn('xinren')
  await open(drawing)
  await see('返回上一页')

  await signedIn()
  await school.order({ path: '/api-pro/common/convertToStream', status: 502 })
  await open(application)
  await see('基础知识')
  await tap('确认申请')
  await see('证书底图加载失败')
  // The size does not matter here. The call fails if the certificate without its background is not
  // a readable picture.
  await pixelsOf(page)
  await tap('下载证明')
  await see('保存失败')
})

journey("The page of a year's hours shows names as text and adds decimals", async (help) => {
  const { page, see, school } = help
  const path = '/api-pro/school/technical/selectYearCertificationDetails'
  // The hours come once as a number and once as a string. Joined as text they would give `0.10.2`,
  // and a plain sum in floating point gives 0.30000000000000004, while the page has to show 0.3.
  const data = [
    { classHours: 0.1, courseName: '<b>公需</b>', year: 2027, realName: '林小满', cardId: '43' },
    { courseName: '专业科目', classHours: '0.2' },
  ]
  await school.order({ path, body: { code: 200, data } })
  await page.goto('/mobile/hybrid/html/prove.html?YEAR=2027&courseType=1')
  await see('林小满')
  expect(await page.locator('td').allTextContents()).toEqual([
    '<b>公需</b>',
    '0.1',
    '专业科目',
    '0.2',
    '0.3',
  ])
  // The address spells the parameter `YEAR` and the request `year`. Nobody has signed in during
  // this journey, so the member's id is sent empty.
  expect((await school.requests(path))[0]!.query).toEqual({
    year: '2027',
    courseType: '1',
    memberId: '',
  })
})
