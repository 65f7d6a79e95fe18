import { byEar } from '../../browser/byEar'
import { journey } from '../../browser/journey'

journey('Something from the shop is ordered and paid by ear', async (help) => {
  const { open, signedIn, page } = help
  const { meet, press, hear } = await byEar(help)
  await page.clock.install()
  await signedIn()
  await open('/packages/shop/pages/goods_list/index')
  await press('button', /通关教材/)
  // The heading, or the back button if the product is still loading.
  await hear(/通关教材|返回/)
  await press('button', '立即购买')
  await hear('选择规格')
  await press('radio', '真题精解')
  // The next press counts as a second one on purpose only after a moment.
  await page.clock.fastForward(1000)
  await press('button', '立即购买')
  await hear('提交订单')

  await press('button', /默认/)
  await hear('选择地址')
  await press('radio', /周慧/)
  await hear('周慧')
  await press('button', /^优惠券/)
  await hear('优惠券')
  await press('button', /开学季通用券/)
  await hear('优惠券')
  await press('radio', /余额支付/)
  await press('button', '立即结算')
  await meet('heading', '支付成功')
  await hear('支付成功')

  await page.goBack()
  await page.goBack()
  await hear(/通关教材[^]*已售/)
})
