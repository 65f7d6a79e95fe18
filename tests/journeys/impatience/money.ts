/*
 * Double taps where money, prizes or coins are at stake: wallet, withdrawal, lottery, sign-in,
 * bargains and groups. Entries with times: 1 allow a single request however quickly the second tap
 * follows. The transfer and the two cancellations have no times, because the first tap may only
 * open a question and the second must not confirm it.
 */
import { passFor } from '../../browser/devices'
import { bargainPage, bargainRecords, groupPage } from '../../browser/steps/activities'
import { doubleTaps } from '../../browser/doubleTaps'
import { shop } from '../../browser/steps/checkout'
import { lotteryPage, promotionCentre, withdrawalPage } from '../../browser/steps/promoter'
import { rechargePage } from '../../browser/steps/wallet'

const users = '/packages/shop/pages/users'

doubleTaps({
  'on a transfer of commission makes none unasked': {
    on: rechargePage,
    // The field is found by its placeholder 0.00, and the amount is 6.5.
    prepare: async ({ tap, fill }) => {
      await tap('佣金转入')
      await fill('0.00', '6.5')
    },
    button: '立即转入',
    brings: '转入余额',
    deed: `${shop}/recharge/transfer`,
  },
  'on a recharge orders it once': {
    on: rechargePage,
    prepare: ({ tap }) => tap('赠送：20 元'),
    button: '立即充值',
    brings: '完成支付',
    deed: `${shop}/recharge/wechat`,
    times: 1,
  },
  'on a withdrawal makes it once': {
    on: withdrawalPage,
    // The way of payment is chosen first, and the two fields are then filled in for it.
    prepare: async ({ tap, fill }) => {
      await tap('微信')
      await fill('请填写微信号', 'lin')
      await fill('请填写提现金额', '10')
    },
    button: '立即提现',
    opens: promotionCentre,
    deed: `${shop}/extract/cash`,
    times: 1,
  },
  'on the lottery draws once': {
    on: lotteryPage,
    // The number of draws has to be loaded before the button is tapped.
    prepare: ({ see }) => see('获得8次抽奖机会'),
    // Exact, because other names on the page may contain 抽奖 as well.
    button: ({ page }) => page.getByRole('button', { name: '抽奖', exact: true }),
    brings: '抽奖结果',
    deed: `${shop}/lottery/draw`,
    times: 1,
  },
  'on the daily sign-in signs in once': {
    on: `${users}/user_sgin/index`,
    button: '立即签到',
    brings: '好的',
    deed: `${shop}/sign/today`,
    times: 1,
  },
  'on a new bargain begins one, and sends no invitation': {
    on: `${bargainPage}?id=7307`,
    button: '立即参与砍价',
    brings: '您已砍掉18.00元',
    deed: `${shop}/bargain/start`,
    times: 1,
  },
  'on a friend’s bargain cuts it once': {
    on: `${bargainPage}?id=7305&startBargainUid=2001&storeBargainId=6`,
    button: '帮好友砍一刀',
    brings: /^\s*帮好友砍掉/,
    deed: `${shop}/bargain/help`,
    times: 1,
  },
  'on a bargain cancels none unasked': {
    on: bargainRecords,
    button: '取消砍价',
    brings: '确定取消该砍价吗？',
    deed: `${shop}/bargain/cancel`,
  },
  'on a group cancels none unasked': {
    on: `${groupPage}?id=1`,
    button: '取消开团',
    brings: '确定取消该拼团吗？',
    deed: `${shop}/combination/remove`,
  },
  'on a payment for coins asks for one': {
    on: '/packages/me/views/studyCoin/recharge/recharge',
    account: 'xinren',
    prepare: async ({ page }) => {
      // The page is already open at this point. It is loaded again after the change, so that it
      // starts up as on this device.
      await passFor(page, 'iPhone')
      await page.reload()
    },
    button: '立即付款：6元',
    brings: '完成支付',
    deed: '/api-pro/school/member/appleProduct/appleRecharge',
    times: 1,
  },
})
