/*
 * Checks that deeds which move money, points or coins happen once, whatever becomes of their
 * answers. Each entry of `deeds` says how to prepare a deed, which button sends it and what the
 * books show afterwards; the loops combine these entries with every entry of `mishaps`. While the
 * outcome is unknown the old sum is hidden and the button disabled, and afterwards the message,
 * the books and the number of requests have to agree. The single journeys at the end add cases
 * that do not fit this pattern, such as a reload or a second window.
 */
import { passFor } from '../../browser/devices'
import { hold } from '../../browser/hold'
import { expect, journey, type Help } from '../../browser/journey'
import { mishaps } from '../../browser/mishaps'
import { shop } from '../../browser/steps/checkout'
import { lotteryPage, promotionCentre, withdrawalPage } from '../../browser/steps/promoter'
import { balancePage, rechargePage } from '../../browser/steps/wallet'

/**
 * Describes one deed as data, so that the same journeys can run for all of them.
 */
interface Deed {
  /**
   * The request that the mishap strikes and that is counted at the end.
   */
  path: string
  /**
   * Leads to the page and fills it in, but stops short of the button.
   */
  prepare: (help: Help) => Promise<void>
  button: string
  /** The answer to the button's question. */
  confirm?: string
  /** The message to the member once the deed is confirmed. */
  told: RegExp
  /** An earlier sum, which must not show while the present one is unknown. */
  old: string
  /** A page that shows the shop's books, and its texts after one deed. */
  books: [address: string, ...texts: string[]]
}

const users = '/packages/shop/pages/users'

/**
 * The keys become part of the journeys' names. The sums follow from what `prepare` types:
 * withdrawing 10 from 36.50 leaves 26.50, and 6.5 moved onto a balance of 128 makes 134.50. A deed
 * done twice would show in them, as 16.50 or 141.00.
 */
const deeds: Record<string, Deed> = {
  transfer: {
    path: `${shop}/recharge/transfer`,
    async prepare({ open, tap, fill }) {
      await open(rechargePage)
      await tap('佣金转入')
      await fill('0.00', '6.5')
    },
    button: '立即转入',
    confirm: '确定',
    told: /^(转入成功|上次转入已成功)$/,
    old: '￥36.50',
    books: [balancePage, '134.50'],
  },
  withdrawal: {
    path: `${shop}/extract/cash`,
    async prepare({ open, tap, fill }) {
      await open(withdrawalPage)
      await tap('微信')
      await fill('请填写微信号', 'lin')
      await fill('请填写提现金额', '10')
    },
    button: '立即提现',
    told: /^(提现成功|上次提现已成功)$/,
    old: '￥36.50',
    books: [promotionCentre, '26.50'],
  },
  draw: {
    path: `${shop}/lottery/draw`,
    async prepare({ open, see }) {
      await open(lotteryPage)
      // Waiting for the present number makes sure that `old` was on the page before it is expected
      // to vanish.
      await see('获得8次抽奖机会')
    },
    button: '抽奖',
    told: /^填写收货信息$/,
    old: '获得8次抽奖机会',
    books: [lotteryPage, '获得7次抽奖机会'],
  },
  'daily sign-in': {
    path: `${shop}/sign/today`,
    async prepare({ open, see }) {
      await open(`${users}/user_sgin/index`)
      await see('积分: 860')
    },
    button: '立即签到',
    told: /^已签到$/,
    old: '积分: 860',
    books: [`${users}/user_sgin/index`, '积分: 875'],
  },
}

/**
 * Without `exact` a name such as 抽奖 would also match longer names that contain it.
 */
const buttonOf = ({ page }: Help, name: string) => page.getByRole('button', { name, exact: true })

async function carryOut(help: Help, { button, confirm }: Deed) {
  await help.tap(buttonOf(help, button))
  // Only the transfer asks a question; the other deeds are sent by the button alone.
  if (confirm) await help.tap(confirm)
}

async function expectBooks({ open, see }: Help, { books: [address, ...texts] }: Deed) {
  await open(address)
  for (const text of texts) await see(text)
}

for (const [name, deed] of Object.entries(deeds)) {
  for (const [mishap, befall] of Object.entries(mishaps))
    journey(`A ${name} under ${mishap} happens once, and shows its outcome`, async (help) => {
      await help.signedIn()
      await deed.prepare(help)
      // The mishap receives the deed as a function, so that it can prepare its disturbance first.
      // The last argument holds the checks for the time in which the outcome is unknown: no old
      // sum, and no second tap.
      await befall(
        help,
        deed.path,
        () => carryOut(help, deed),
        async () => {
          await help.gone(deed.old)
          expect(await buttonOf(help, deed.button).isDisabled()).toBe(true)
        },
      )
      // Any number above zero will do, because the message may stand on the page more than once.
      await expect.poll(() => help.page.getByText(deed.told).count()).toBeGreaterThan(0)
      await expectBooks(help, deed)
      // Counted last, so that a repeat sent while the outcome was being settled or the books were
      // opened is included.
      expect(await help.school.requests(deed.path)).toHaveLength(1)
    })

  journey(`A ${name} that a gateway never passed on is offered again`, async (help) => {
    await help.signedIn()
    await deed.prepare(help)
    // A 504 is the opposite case: the deed did not take place. The old sum has to come back and
    // the button has to work again, and the books must then show one deed, not two.
    await help.school.order({ path: deed.path, status: 504, times: 1 })
    await carryOut(help, deed)
    await help.see(/未.*请重试/)
    await help.see(deed.old)
    await carryOut(help, deed)
    await help.see(deed.told)
    await expectBooks(help, deed)
  })
}

journey('A transfer is judged by the shop’s sums, not by an old record of them', async (help) => {
  const { school, see, signedIn, anotherWindow } = help
  const [transfer, withdrawal] = [deeds.transfer!, deeds.withdrawal!]
  await signedIn()
  await transfer.prepare(help)
  await see('￥36.50')
  const other = await anotherWindow()
  await other.open(withdrawalPage)
  await other.tap('微信')
  await other.fill('请填写微信号', 'lin')
  await other.fill('请填写提现金额', '10')
  await other.tap(withdrawal.button)
  await other.see('提现成功')
  await other.page.close()

  // The first page still shows 36.50, but the other window has left 26.50. After the transfer of
  // 6.5 the shop has 20.00, which is 16.50 less than the page remembers. A comparison with that
  // old sum would not recognise the transfer, and it must be reported as done all the same.
  await school.order({ path: transfer.path, lose: true })
  await carryOut(help, transfer)
  await see('转入成功')
})

journey('The doubt about a withdrawal survives a reload that cannot settle it', async (help) => {
  const { page, school, tap, see, signedIn } = help
  const withdrawal = deeds.withdrawal!
  await signedIn()
  await withdrawal.prepare(help)
  await school.order({ path: withdrawal.path, lose: 'gateway' })
  const letThrough = await hold(page, withdrawal.path, { heard: true })
  await carryOut(help, withdrawal)
  // The withdrawal has reached the school before its records are made to fail. The page then gets
  // a lost answer and cannot look up the outcome either.
  await expect.poll(() => school.requests(withdrawal.path)).toHaveLength(1)
  await school.order({ path: `${shop}/extract/records`, status: 504 })
  await letThrough()
  await see('重新查询')
  // The doubt must outlive the page's memory. If the reload forgot it, the button would be free
  // again and the 10 could be withdrawn twice.
  await page.reload()
  await see('重新查询')
  expect(await buttonOf(help, withdrawal.button).isDisabled()).toBe(true)
  await school.reset()
  await tap('重新查询')
  await see('上次提现已成功')
  await see('￥26.50')
})

const coins = '/api-pro/school/member/appleProduct'

for (const [mishap, befall] of Object.entries(mishaps))
  journey(`Coins whose receipt meets ${mishap} are credited once`, async (help) => {
    const { page, open, tap, signedIn } = help
    // A function and not a value, so that each poll reads the balance anew.
    const balance = () => page.locator('output').textContent()
    await passFor(page, 'iPhone')
    await signedIn('xinren')
    await open('/packages/me/views/studyCoin/recharge/recharge')
    await tap('立即付款：6元')
    await befall(
      help,
      `${coins}/appleReceipt`,
      () => tap('完成支付'),
      async () => {
        // A dash stands for a sum that is not known; the old number would pass for a final one.
        expect(await balance()).toBe('--')
        expect(await buttonOf(help, '立即付款：6元').isDisabled()).toBe(true)
      },
    )
    // One credit of the receipt gives 6, and a second one would make it 12.
    await expect.poll(balance).toBe('6')
  })

journey('A learner who goes back during a slow coin request is not asked to pay', async (help) => {
  const { page, open, tap, at, signedIn } = help
  await passFor(page, 'iPhone')
  await signedIn('xinren')
  await open('/views/me/me')
  await tap('我的学币')
  const letThrough = await hold(page, `${coins}/appleRecharge`, { heard: true })
  await tap('立即付款：6元')
  // The mask leaves only the arrow free.
  await tap('返回')
  await at('/views/me/me')
  // The loading sign has to be gone before the answer is let through, so that the answer arrives
  // when the member has already left the page.
  await page.locator('.van-toast--loading').waitFor({ state: 'hidden' })
  await letThrough()
  expect(await page.getByText('完成支付').count()).toBe(0)
})

journey('A recharge without its order pays nothing, and "12,5" is no 125', async (help) => {
  const { open, tap, see, fill, signedIn, school } = help
  const path = `${shop}/recharge/wechat`
  await signedIn()
  await open(rechargePage)
  await see('赠送：20 元')
  // Dropping the comma would turn this into 125, so the sum has to be refused before anything is
  // sent.
  await fill('其他', '12,5')
  await tap('立即充值')
  await see('充值金额必须为数字')
  await fill('其他', '12')
  await school.order({ path, lose: 'hotel', times: 1 })
  await tap('立即充值')
  await see('网络异常请重试！')
  await tap('立即充值')
  await tap('完成支付')
  // The balance of 128 and one recharge of 12 make 140.
  await see('140.00')
  // One request lost its answer and one was paid. The refused sum has sent none.
  expect(await school.requests(path)).toHaveLength(2)
})
