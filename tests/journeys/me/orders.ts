/*
 * Follows a member through the orders and the invoices that are applied for on them. The order
 * journeys cancel from the list and from the details, with answers that arrive, get lost or cannot
 * renew the list. The invoice journeys share `choose` for the pickers and `applyForFirst` for a
 * whole form, then disturb the application by a held answer, an expired sign-in or a failure.
 * Counting the requests shows that nothing was sent twice.
 */
import { hold } from '../../browser/hold'
import { expect, journey, type Help } from '../../browser/journey'
import type { Phone } from '../../browser/phone'

const orders = '/packages/me/views/myOrder/myOrder'
const invoices = '/packages/me/views/myInvoice/myInvoice'
const service = '/api-pro/school/member/invoice'

/**
 * Picks an option in one of the form's pickers. `field` is the text that its button shows now: the
 * placeholder at first, and the chosen value later, as in `choose(help, '北京市', '河北省')`. The wait
 * for 确定 to vanish keeps the next tap from meeting a picker that is still closing.
 */
async function choose({ page, tap, gone }: Phone, field: string, option: string) {
  await tap(page.getByRole('button', { name: field }))
  await tap(page.getByRole('radio', { name: option }))
  await tap('确定')
  await gone('确定')
}

journey('Unpaid orders are cancelled in the list and in their details', async (help) => {
  const { page, open, tap, see, gone, at, signedIn } = help
  await signedIn()
  await open(orders)
  await see('订单编号 5002 已付款')
  await tap(page.getByRole('tab', { name: '待付款' }))
  await gone('已付款')
  await tap(page.getByText('取消订单').first())
  await gone(/订单编号 5001/)

  await tap(/订单编号 5004/)
  await see('订单信息')
  await tap('取消订单')
  await at(orders)
  // Both unpaid orders are cancelled now, and the list is empty because it still filters by 待付款;
  // the paid order 5002 would show otherwise.
  await see('~ 暂无记录 ~')
})

journey('An order whose cancellation got no answer shows the outcome', async (help) => {
  const { page, open, tap, see, gone, signedIn, school } = help
  const path = '/consume2/order/escOrder'
  await signedIn()
  await open(orders)
  // Two lost answers, one for the cancellation in the list and one for that in the details. The
  // two requests counted below therefore leave no room for a repeat.
  await school.order({ path, lose: 'gateway', times: 2 })
  await tap(page.getByText('取消订单').first())
  await see('订单编号 5001 已取消')
  await tap(/订单编号 5004/)
  await tap('取消订单')
  await see('已取消')
  await gone('取消订单')
  expect(await school.requests(path)).toHaveLength(2)
})

journey('A cancelled order does not wait for a list that cannot be renewed', async (help) => {
  const { page, open, at, tap, see, gone, signedIn, school } = help
  await signedIn()
  await open(orders)
  await see(/订单编号 5001/)
  // The list fails from here until `school.reset()`, so the cancelled state of both orders cannot
  // come from a renewed list.
  await school.order({ path: '/api-pro/school/corder/list', status: 502 })
  await tap(page.getByText('取消订单').first())
  await see('加载失败，点击重试')
  await see('订单编号 5001 已取消')
  await tap(/订单编号 5004/)
  await see('订单信息')
  await tap('取消订单')
  await at(orders)
  await see('订单编号 5004 已取消')
  await see('加载失败，点击重试')
  await school.reset()
  await tap('加载失败，点击重试')
  await gone('加载失败，点击重试')
})

journey('The customer service of an order closes when its agreement opens', async (help) => {
  const { open, tap, see, signedIn } = help
  await signedIn()
  await open('/packages/me/views/myOrder/orderDetail/orderDetail?orderId=5002&isShow=1')
  await see('咨询客服')
  await tap('关闭')
  await tap('学习协议')
  await see('我已阅读并同意')
})

journey('Invoices are filtered when asked, also by the state 0', async (help) => {
  const { open, tap, see, gone, signedIn, school } = help
  await signedIn()
  await open(invoices)
  await choose(help, '订单状态', '未申请')
  // Choosing a state alone must not filter: 已寄送 stays until 查询 is tapped.
  await see('已寄送')
  await tap('查询')
  await gone('已寄送')
  // The button now carries the chosen state as its name, so 未申请 stands where 订单状态 did.
  await choose(help, '未申请', '全部')
  await tap('查询')
  await tap('取消')
  await gone('待开票')
  const asked = (await school.requests(`${service}/list`)).map(({ query }) => query)
  // The four requests are the opening, the search for 未申请, the search for 全部 and the renewal after
  // 取消. The state 0 has to be sent although zero is falsy, while 全部 leaves the parameter out.
  expect(asked.map(({ applyStatus }) => applyStatus)).toEqual([
    undefined,
    '0',
    undefined,
    undefined,
  ])
  expect(asked.filter((query) => 'orderNo' in query)).toEqual([])
})

/**
 * Fills in and sends the form of the first order that offers 发票申请; the invoice page must be open
 * already. Province, city and district are chosen in this order, as each depends on the one
 * before. It returns after the tap, without waiting for an answer, so callers can act in between.
 */
async function applyForFirst(help: Help) {
  const { page, tap, fill } = help
  await tap(page.getByText('发票申请').first())
  await choose(help, '选择发票类型', '增值税普通发票')
  await fill('请输入姓名', '林小满')
  await choose(help, '选择发票内容', '培训费')
  await fill('请输入收件人名', '林小满')
  await fill('请输入详细地址', '育才街1号')
  await fill('请输入联系电话', '13800138000')
  await choose(help, '选择省份', '河北省')
  await choose(help, '选择城市', '石家庄市')
  await choose(help, '选择地区', '长安区')
  await tap('申请')
}

journey(
  'A slow application, whose answer is lost, leaves another order’s form open',
  async (help) => {
    const { page, open, tap, see, gone, fill, signedIn, school } = help
    await signedIn()
    await open(invoices)
    await school.order({ path: `${service}/apply`, lose: 'gateway' })
    // With `heard` the school receives the application while the page still waits for its answer.
    const letThrough = await hold(page, `${service}/apply`, { heard: true })
    await applyForFirst(help)
    await tap('关闭')
    await gone('申请发票')
    await tap(page.getByText('发票申请').last())
    await fill('请输入姓名', '林')
    // The lost answer reaches the page only now, when the form of another order is open with 林
    // typed in it. Settling the first application must renew the list and leave that form alone.
    await letThrough()
    await gone('未申请')
    await see('申请发票')
    expect(await page.getByPlaceholder('请输入姓名').inputValue()).toBe('林')
  },
)

journey('An application that meets an expired sign-in is sent after its renewal', async (help) => {
  const { open, gone, signedIn, school } = help
  await signedIn()
  await open(invoices)
  await school.order({ path: `${service}/apply`, body: { code: 401 }, times: 1 })
  await applyForFirst(help)
  await gone('申请发票')
  // One request met the 401 and one followed the renewal. The member tapped 申请 only once.
  expect(await school.requests(`${service}/apply`)).toHaveLength(2)
})

journey('An invoice application is sent once, and a failure keeps the form', async (help) => {
  const { page, open, tap, see, gone, fill, signedIn, school } = help
  await signedIn()
  await open(invoices)
  await tap(page.getByText('发票申请').first())
  await choose(help, '选择发票类型', '增值税普通发票')
  await fill('请输入姓名', ' 林小满 ')
  await choose(help, '选择发票内容', '培训费')
  await fill('请输入收件人名', '林小满')
  await fill('请输入详细地址', '育才街1号')
  await fill('请输入联系电话', '13800138000')
  await choose(help, '选择省份', '北京市')
  await choose(help, '选择城市', '市辖区')
  // A new province has to clear the city of the old one, which is why the next 申请 is stopped with
  // 请选择城市.
  await choose(help, '北京市', '河北省')
  await tap('申请')
  await see('请选择城市')
  await choose(help, '选择城市', '石家庄市')
  await choose(help, '选择地区', '长安区')

  await school.order({ path: `${service}/apply`, status: 502, times: 1 })
  await tap('申请')
  await see('申请失败')
  const letThrough = await hold(page, `${service}/apply`)
  await tap('申请')
  // The first application is still held, so Enter tries to send the same form again.
  await page.getByPlaceholder('请输入姓名').press('Enter')
  await letThrough()
  await gone('申请发票')
  await gone('未申请')
  // One request failed with 502 and one was accepted; neither the stopped 申请 nor Enter has added
  // another.
  expect(await school.requests(`${service}/apply`)).toHaveLength(2)

  await tap(page.getByText('查看', { exact: true }).first())
  // The name was typed with spaces around it and is shown without them.
  await see('个人-林小满')
  await see('河北省石家庄市长安区育才街1号')
})
