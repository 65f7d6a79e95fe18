/*
 * Searches the shop without signing in and expects the number of results to be announced, whatever
 * it is.
 */
import { byEar } from '../../browser/byEar'
import { journey } from '../../browser/journey'

journey('The results of a search are announced', async (help) => {
  const { open, fill } = help
  const { press, hear } = await byEar(help)
  await open('/packages/shop/pages/goods_search/index')
  await fill('点击搜索商品', '教材')
  await press('button', '搜索')
  await hear(/^已显示\d+条结果$/)
})
