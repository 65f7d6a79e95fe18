/*
 * Takes a phone from an empty memory, or from a link, to the home tab. The guide must come first,
 * even before the choice of a major, and a school is then bound by its typed name or by a scanned
 * code.
 */
import { expect, journey } from '../../browser/journey'
import { readGuide } from '../../browser/steps/guide'

const home = '/api-pro/school/org/getHomeTemplate'

journey('A first start leads through the guide', async (phone) => {
  await phone.remember({})
  await phone.open()
  await readGuide(phone)
  await phone.see('首页')
  // After the reload 首页 must appear by itself, since no step reads the guide a second time.
  await phone.page.reload()
  await phone.see('首页')
})

journey('A learner who has to choose a major sees the guide first', async (phone) => {
  await phone.remember({})
  await phone.open('/?orgDeptId=707')
  await readGuide(phone)
  const majors = '[data-page="packages/course/views/majors/newMajors"]:not(.covered)'
  await phone.page.locator(majors).waitFor()
})

journey('A phone without a school is bound by name', async ({ open, tap, fill, see, school }) => {
  await open('/?orgDeptId=200')
  await tap('搜索方式进入')
  await fill('请输入网校平台名称', '没有的学校')
  await tap('确定')
  await see('请输入正确的网校平台名称！')
  // As dictated.
  await fill('请输入网校平台名称', '晴麦职业学堂。')
  await tap('确定')
  await see('首页')
  // The full stop at the end of the typed name must not prevent the match with school 702.
  await expect.poll(async () => (await school.requests(home)).at(-1)?.query.orgDeptId).toBe('702')
})

journey('The code of an unknown school changes nothing', async ({ page, open, tap, see }) => {
  await page.addInitScript(() => {
    // Each scan takes the next code: first a full address with the unknown school 1, then a bare
    // query with school 703, which binds.
    const codes = ['https://h5.example/download.html?orgDeptId=1', 'orgDeptId=703&iswx=1']
    window.phonePlugins = { scanner: { scan: async () => codes.shift()! } }
  })
  await open('/?orgDeptId=200')
  await tap('扫一扫绑定机构')
  await see('二维码错误，请扫描APP下载二维码!')
  await see('扫网校二维码进入学习')
  await tap('扫一扫绑定机构')
  await see('首页')
})
