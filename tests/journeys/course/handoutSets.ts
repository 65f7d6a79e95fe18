/*
 * Drives the page of handout sets in a browser, from claiming or ordering a set to listing and
 * downloading its files. A journey signs in, opens the page and then works through what a member
 * can see and tap. Where an answer has to be refused, altered or late, `school.order`,
 * `changeAnswers` or `hold` is set up before the step that asks for it, as the request would
 * otherwise get the ordinary answer.
 */
import { changeAnswers } from '../../browser/changeAnswers'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'

const handouts = '/packages/course/views/pagesCourse/pagesCourse'
const product = '/api-shop/front/product/detail'

journey('A set is claimed, read and counted, and stays among the member’s own', async (help) => {
  const { page, signedIn, open, tap, see, gone, at } = help
  await signedIn()
  await open(handouts)
  await tap('领取')
  await see('本套资料包含以下3个资料')
  await gone('下载')
  await tap('免费领取')
  await see('领取成功')
  await tap(page.locator('.center-popup').getByLabel('关闭'))

  await tap('我的资料')
  await tap(page.locator('.handout', { hasText: '思维导图合集' }).getByRole('button'))
  const file = page.locator('.handout', { hasText: '思维导图合集：讲义' })
  // The count is read before the download, because the check below is relative: 下载：7 has to become
  // 下载：8. If the text holds no number, `exec` returns null and the journey fails here.
  const count = Number(/下载：(\d+)/.exec(await file.innerText())![1])
  // Listening starts before the tap, or a download that begins at once would be missed.
  const saving = page.waitForEvent('download')
  await tap(file.getByRole('button'))
  expect((await saving).suggestedFilename()).toBe('思维导图合集：讲义.pdf')
  await expect.poll(() => file.innerText()).toContain(`下载：${count + 1}`)
  await tap('关闭')

  // After a look at one set, the others still show on the return.
  await tap(page.locator('.subject-bar'))
  await tap(page.getByRole('button', { name: '基础知识' }).first())
  await at(handouts)
  await see(/高频考点速记手册/)
  await see(/思维导图合集$/)
})

journey('Of two sets tapped in a row the second one is shown and ordered', async (help) => {
  const { page, signedIn, open, tap, see, at, school } = help
  const buttonOf = (name: string) => page.locator('.handout', { hasText: name }).getByRole('button')
  await signedIn()
  await open(handouts)
  await tap('历年真题')

  // One refusal only, so the next tap on the same set gets a real answer.
  await school.order({ path: product, body: { code: 500, msg: '商品已下架' }, times: 1 })
  await tap(buttonOf('考前三页纸'))
  await see('商品已下架')

  // Only the first request is held, so the second set's answer arrives first and the late one must
  // not replace it.
  const letThrough = await hold(page, product, { times: 1 })
  await tap(buttonOf('考前三页纸'))
  await tap(buttonOf('近五年真题与解析'))
  await letThrough()
  await see('近五年真题与解析：讲义.pdf')
  const ordering = page.waitForRequest(/order\/pre/)
  await tap('立即购买')
  expect((await ordering).postDataJSON().orderDetails).toEqual([
    { attrValueId: 51170401, productNum: 1, productId: 511704 },
  ])
  await at('/packages/shop/pages/users/order_confirm/index')
})

journey('A set with a price but without a product lists its files', async (help) => {
  const { page, signedIn, open, tap, see, gone } = help
  const path = '/api-pro/school/course/material/getMaterialsByTypeId'
  await changeAnswers(page, path, (name, value) => (name === 'goodsId' ? null : value))
  await signedIn()
  await open(handouts)
  await tap('历年真题')
  await tap(page.locator('.handout', { hasText: '考前三页纸' }).getByText('查看'))
  await see(/^考前三页纸：/)
  await gone('立即购买')
  await gone('下载')
})

journey('A file without a readable address is listed beside the others', async (help) => {
  const { page, signedIn, open, tap, see, school } = help
  // `[{` is broken JSON, while the second address parses to one link. Both names must show, but a
  // single 下载 button.
  const data = [
    { materialId: 1, materialName: '损坏的文件', helpFile: '[{' },
    { materialId: 2, materialName: '完好的文件', helpFile: '[{"link":"https://a.example/b.pdf"}]' },
  ]
  const path = '/api-pro/school/course/material/getMaterialFiles'
  await school.order({ path, body: { code: 200, data } })
  await signedIn()
  await open(handouts)
  await tap('查看')
  await see('损坏的文件')
  expect(await page.getByRole('button', { name: '下载', exact: true }).count()).toBe(1)
})

journey('A type that is opened before a late answer stays open', async (help) => {
  const { page, signedIn, open, tap, see, at } = help
  await signedIn()
  await open(handouts)
  await tap(page.locator('.subject-bar'))
  // The hold begins after the page was left, so it catches the request made on the return, and the
  // type is tapped before that answer.
  const letThrough = await hold(page, /material\/getTypes/)
  await page.goBack()
  await at(handouts)
  await tap('历年真题')
  await letThrough()
  await see(/考前三页纸/)
})
