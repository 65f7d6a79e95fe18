/*
 * Plays one member on a phone, the page of `help`, and on a tablet from `anotherDevice()`. In each
 * journey the phone loads its page first, the tablet then changes the same data, and the phone
 * acts last on what it loaded earlier. The checks at the end show that the earlier change survives
 * the later one, or that the phone is told why its save fails. This order has to stay: a phone
 * page opened after the tablet's change would already know of it and prove nothing.
 */
import { posted } from '../../browser/steps/checkout'
import { nextAnswer } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'

const majors = '/packages/course/views/majors/newMajors'
const profile = '/packages/shop/pages/users/user_info/index'
const address = '/packages/shop/pages/users/user_address/index?id=3001'

journey('Majors that are added on a phone and a tablet are both kept', async (help) => {
  const { page, open, tap, see, at, signedIn, anotherDevice } = help
  await signedIn()
  await open(majors)
  await see('已选考试意向(4)')

  const tablet = await anotherDevice()
  await tablet.signedIn()
  await tablet.open(majors)
  // The wait starts before the taps, because an answer that came before it would be missed. It is
  // awaited after them, so that the tablet's choice is settled before the phone makes its own.
  const toldByTablet = nextAnswer(tablet.page, /choseMultIntentionMajor/)
  await tablet.tap('健康养老')
  await tablet.tap('公共营养师')
  await toldByTablet

  const told = nextAnswer(page, /choseMultIntentionMajor/)
  await tap('消防工程')
  await tap('一级消防工程师')
  await at('/views/homes/home/home')
  await told
  await open(majors)
  // Four majors at the start, one from the tablet and one from the phone make six. Five would mean
  // that one list had replaced the other.
  await see('已选考试意向(6)')
})

journey('A profile that is saved on a phone keeps the name given on a tablet', async (help) => {
  const { open, tap, see, signedIn, anotherDevice } = help
  await signedIn()
  await open(profile)
  await see('点击修改密码')

  const tablet = await anotherDevice()
  await tablet.signedIn()
  await tablet.open(profile)
  await tablet.page.locator('input[name=nickname]').fill('小满老师')
  await tablet.tap('保存修改')
  await tablet.see('保存成功')

  // The phone changes no field, so a save that sent the form as it was loaded would bring back the
  // old name.
  await tap('保存修改')
  await see('保存成功')
  const sent = await posted(help, 'user/edit')
  expect(sent.map(({ nickname }) => nickname)).toEqual(['小满老师', '小满老师'])
})

journey('An address that is saved on a phone keeps the street given on a tablet', async (help) => {
  const { fill, tap, see, anotherDevice } = help
  const tablet = await anotherDevice()
  for (const device of [help, tablet]) {
    await device.signedIn()
    await device.open(address)
    await device.see('浙江省，杭州市，西湖区')
  }
  await tablet.fill('请填写具体地址', '文一西路969号')
  await tablet.tap('立即保存')
  await tablet.see('修改成功')

  await fill('请输入姓名', '林老师')
  await tap('立即保存')
  await see('修改成功')
  // The last save is the phone's, and it has to carry its own new name together with the tablet's
  // street.
  expect((await posted(help, 'address/edit')).at(-1)).toMatchObject({
    realName: '林老师',
    detail: '文一西路969号',
  })
})

journey('An address that a tablet has deleted meets the reason of the shop', async (help) => {
  const { open, tap, see, signedIn, anotherDevice } = help
  await signedIn()
  await open(address)
  await see('浙江省，杭州市，西湖区')

  const tablet = await anotherDevice()
  await tablet.signedIn()
  await tablet.open('/packages/shop/pages/users/user_address_list/index')
  await tablet.tap(tablet.page.getByText('删除').first())
  await tablet.tap('确定')
  await tablet.see('删除成功')

  await tap('立即保存')
  await see('地址不存在')
})
