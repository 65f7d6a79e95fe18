/*
 * Adds, edits, defaults and deletes delivery addresses, and looks up stores by distance. Regions
 * come from a picker, from a place on the map or from the typed text, and go to the shop as a
 * cityId that the page does not show, so the journeys also read the bodies posted to address/edit.
 * Before a picker is confirmed, they wait until its column has settled on the tapped place.
 */
import { hold } from '../../browser/hold'
import { checkOut, checkout, posted, shop } from '../../browser/steps/checkout'
import { expect, journey } from '../../browser/journey'

const users = '/packages/shop/pages/users'
const list = `${users}/user_address_list/index`
/** Its height in pixels. */
const titleBar = 48

journey('A first address is added on the way through the checkout, and deleted', async (help) => {
  const { page, at, tap, see, fill } = help
  await checkOut(help, 'id=1102', 'xinren')
  // Scrolling down to the total first means that the address button has to be brought back into
  // view, clear of the title bar, when the order is refused.
  await page.getByText('商品总价：').scrollIntoViewIfNeeded()
  await tap('立即结算')
  await see('请选择收货地址')
  const missing = page.getByRole('button', { name: '设置收货地址' })
  expect((await missing.boundingBox())!.y).toBeGreaterThan(titleBar)
  await tap(missing)
  await tap('选择其他地址')
  await tap('添加新地址')

  await fill('请输入姓名', '新同学')
  // The form in which the phone's own contacts copy a number.
  await fill('请输入联系电话', '138 0013 8001')
  // The pasted number already has its eleven digits once the spaces are gone. One more digit typed
  // at the front must change nothing: 13800138001 is what gets posted.
  await page.keyboard.press('Home')
  await page.keyboard.type('1')
  await tap('立即保存')
  await see('请选择所在地区')
  await tap('省，市，区')
  await tap('朝阳区')
  // The column is still moving after the tap; confirming too early would take the place it is just
  // passing.
  await page.locator('.van-picker-column__item--selected', { hasText: '朝阳区' }).waitFor()
  await tap('确认')
  await see('北京市，北京市，朝阳区')
  await fill('请填写具体地址', '望京街道阜通东大街6号院3号楼1单元502室')
  await tap('立即保存')
  await at(checkout)
  await see(/北京市北京市朝阳区望京街道阜通东大街6号院3号楼1单元502室/)
  // The first tap on save lacked a region and was refused on the page, so a single edit is posted.
  expect(await posted(help, 'address/edit')).toMatchObject([
    { phone: '13800138001', address: { cityId: 110105 } },
  ])

  await tap('新同学')
  await tap('选择其他地址')
  await tap('删除')
  await tap('确定')
  await see('删除成功')
  await page.goBack()
  await see('设置收货地址')

  // One step back from the checkout reaches the goods, so the address pages have left no entries
  // in between.
  await page.goBack()
  await at('/packages/shop/pages/goods_details/index')
})

journey('A place on the map brings its region, or the learner chooses one', async (help) => {
  const { page, open, tap, see, fill, signedIn } = help
  await signedIn()
  await open(list)
  // While the list of cities is held back, the region of the saved address shows, but a new place
  // cannot be matched to a region yet. Once the list arrives, the region is found and cut from the
  // text, which leaves 文三路阳光小区3号楼2单元.
  const letThrough = await hold(page, `${shop}/city/list`)
  await tap(page.locator('article', { hasText: '周慧' }).getByText('编辑'))
  await see('湖南省，长沙市，岳麓区')
  await fill('请输入姓名', '周小慧')
  // The keyboard's own key moves to the next field, and does not save yet.
  await page.keyboard.press('Enter')
  await tap('地图选点')
  await tap('阳光小区')
  await fill('请填写具体地址', '浙江省杭州市西湖区文三路阳光小区3号楼2单元')
  await letThrough()
  await see('浙江省，杭州市，西湖区')
  const street = page.getByPlaceholder('请填写具体地址')
  expect(await street.inputValue()).toBe('文三路阳光小区3号楼2单元')

  await tap('地图选点')
  await tap('望京花园')
  // This place brings no region of its own. Cancelling the picker must leave the region empty, so
  // that the save is refused instead of sending the new place with the old 西湖区.
  await tap('取消')
  await tap('立即保存')
  await see('请选择所在地区')
  await tap('地图选点')
  await tap('望京花园')
  await tap('朝阳区')
  await page.locator('.van-picker-column__item--selected', { hasText: '朝阳区' }).waitFor()
  await tap('确认')
  await tap('立即保存')
  await see('收货地址：北京市北京市朝阳区望京街道阜通东大街6号院3号楼')
  expect(await posted(help, 'address/edit')).toMatchObject([{ address: { cityId: 110105 } }])
})

journey('Addresses are made the default, changed and deleted without a gap', async (help) => {
  const { page, open, tap, see, gone, fill, signedIn, school } = help
  const card = (name: string) => page.locator('article', { hasText: name })
  await signedIn()
  await open(list)
  await tap(card('周慧').getByText('设为默认'))
  await see('设置成功')
  await card('周慧').getByRole('radio', { checked: true }).waitFor()
  // Making one address the default has to take the mark from the former one.
  expect(await page.getByRole('radio', { checked: true }).count()).toBe(1)

  await tap(card('周慧').getByText('编辑'))
  await tap('湖南省，长沙市，岳麓区')
  // Each step waits for the column to settle, because the cities on offer depend on the province.
  // The detours by 广西壮族自治区 and 三沙市 must leave no trace in the result, which has two parts and no
  // district.
  for (const place of ['广西壮族自治区', '海南省', '三沙市', '儋州市']) {
    await tap(place)
    await page.locator('.van-picker-column__item--selected', { hasText: place }).waitFor()
  }
  await tap('确认')
  await see('海南省，儋州市')
  await fill('请填写具体地址', '新民路8号')
  await school.order({ path: `${shop}/address/edit`, body: { code: 500, msg: '太快了' }, times: 1 })
  await tap('立即保存')
  await see('太快了')
  await tap('立即保存')
  await see('收货地址：海南省儋州市新民路8号')

  await tap(card('林建国').getByText('删除'))
  await tap('确定')
  await gone(/林建国/)
  await card('曹阳').scrollIntoViewIfNeeded()
  await see('我也是有底线的')
  // Deleting moves the later addresses up by one. If loading the rest of the list ignored that,
  // one address would be skipped and the count would fall short of 22.
  expect(await page.locator('article').count()).toBe(22)
})

journey('An address that an office has typed is corrected', async (help) => {
  const { open, tap, see, fill, page, signedIn } = help
  await signedIn()
  await open(list)
  await tap(page.locator('article', { hasText: '陈思远' }).getByText('编辑'))
  await fill('请填写具体地址', '望京西园三区')
  await tap('立即保存')
  await see('收货地址：北京市北京市朝阳区望京西园三区')
  // The journey types nothing but the street, so the phone and the cityId are what the form made
  // of the stored record.
  expect(await posted(help, 'address/edit')).toMatchObject([
    { phone: '13803168609', address: { cityId: 110105 } },
  ])
})

journey('The list of stores starts again with the position, and shows on the map', async (help) => {
  const { page, open, tap, see, gone } = help
  await page.context().grantPermissions(['geolocation'])
  // Permission and position are set before the page opens, so that its first list can already be
  // sorted by distance.
  await page.context().setGeolocation({ latitude: 30.42, longitude: 120.2993 })
  await open(`${users}/goods_details_store/index`)
  await tap('距离0.089千米')
  await see(/^临平学习中心：浙江省杭州市临平区-人民大道/)
  await tap('关闭地图')
  await gone('关闭地图')
  await page.locator('article').nth(19).scrollIntoViewIfNeeded()
  await see('没有更多了')
  const names = await page.locator('article .name').allInnerTexts()
  // Checks three things at once: the nearest store comes first, 24 stores are listed, and 24
  // different names prove that no store was loaded twice.
  expect([names[0], names.length, new Set(names).size]).toEqual(['临平学习中心', 24, 24])
})
