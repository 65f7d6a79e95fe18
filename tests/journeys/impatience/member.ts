/*
 * Double taps on the learner's own pages: feedback, orders, invoices, agreements, forms and the
 * profile. The prepare step fills in what a form needs, then the button is tapped twice and the
 * deeds are counted. Entries with times: 1 expect one request. Those without it cover changes that
 * must first be confirmed, such as a new phone number, signing out or deleting the account, and
 * there the double tap may only bring up the question.
 */
import { doubleTaps, first } from '../../browser/doubleTaps'
import { pick } from '../../browser/pick'
import { fillInSigner } from '../../browser/steps/signer'
import { smsCode } from '../../../demo/data/members'

const pages = '/packages/me/pages'
const views = '/packages/me/views'
const users = '/packages/shop/pages/users'
const member = '/api-pro/school/member'
const forms = '/packages/material/materialList/materialList'
const home = '/views/homes/home/home'

doubleTaps({
  'on feedback sends it once': {
    on: `${pages}/feedback/feedback`,
    // Both fields are filled in first, so that the button has something to send.
    prepare: async ({ fill }) => {
      await fill('请写下遇到的问题或建议', '希望有夜间模式')
      await fill('手机号或邮箱', '13800138000')
    },
    button: '提交',
    opens: home,
    deed: `${member}/feedback`,
    times: 1,
  },
  'on a question asks it once': {
    on: `${pages}/sendQuestion/sendQuestion?id=11101`,
    prepare: ({ fill }) => fill('写得越具体，老师越容易解答', '如何复习？'),
    button: '提交问题',
    opens: home,
    deed: `${member}/courseQuestion/add`,
    times: 1,
  },
  'on a course order leaves the next one alone': {
    on: `${views}/myOrder/myOrder`,
    prepare: async ({ page, tap, gone, school }) => {
      await tap(page.getByRole('tab', { name: '待付款' }))
      // Waits until an order that does not belong under this tab has left, so the list is the
      // filtered one before any button in it is tapped.
      await gone(/订单编号 5002/)
      // The second tap comes before the list knows of the first.
      await school.order({ path: '/api-pro/school/corder/list', delay: 1000 })
    },
    button: first('取消订单'),
    brings: /订单编号 5004/,
    deed: '/consume2/order/escOrder',
    times: 1,
  },
  'on an invoice cancels it once': {
    on: `${views}/myInvoice/myInvoice`,
    button: first('取消'),
    brings: '已取消',
    deed: `${member}/invoice/cancel`,
    times: 1,
  },
  'on an agreement signs it once': {
    on: `${views}/agreement/agreement`,
    prepare: async (help) => {
      // first gives a function that takes the help and returns the locator, hence the two calls in
      // a row.
      await help.tap(first('去签署')(help))
      await fillInSigner(help)
    },
    button: '提交',
    brings: '签署成功！',
    deed: `${member}/agreement/sign`,
    times: 1,
  },
  'on a form of the school sends it once': {
    on: `${forms}?id=1`,
    // The form is chosen from the list first, and the three fields are then filled in.
    prepare: async ({ tap, fill }) => {
      await tap('证书邮寄信息')
      await fill('请输入收件人', '林小满')
      await fill('请输入手机号码', '13800138000')
      await fill('必填，点击输入', '育才街1号')
    },
    button: '提交',
    opens: forms,
    deed: `${member}/material/save`,
    times: 1,
  },
  'on a notice leaves the next one alone': {
    on: '/packages/home/pages/subscription/subscription',
    prepare: async ({ tap }) => {
      // The notices depend on a province, so one is chosen before there is anything to subscribe
      // to.
      await tap('请选择')
      await tap('广东')
    },
    button: first('立即订阅'),
    brings: '演示：订阅消息',
    deed: `${member}/subscribe/add`,
    times: 1,
  },
  'on a new phone number changes none unasked': {
    on: `${users}/user_phone/index`,
    prepare: async ({ tap, fill, see }) => {
      await tap('获取验证码')
      // The countdown shows that the request for a code has been answered.
      await see(/^剩余 \d+s$/)
      await fill('填写验证码', smsCode)
      await tap('下一步')
      await fill('填写手机号码', '13700002222')
      // A second code goes with the new number; the first one only led past the old number. Saving
      // then has to ask before it changes anything.
      await fill('填写验证码', smsCode)
    },
    button: '保存',
    brings: '绑定',
    deed: '/api-shop/front/user/phone/change',
  },
  'on the profile signs nobody out unasked': {
    on: `${users}/user_info/index`,
    button: '退出登录',
    brings: '确定',
    deed: '/auth/token/logout',
    tall: true,
  },
  'before an account is deleted keeps it': {
    on: `${pages}/cancel/cancel`,
    button: '已清楚风险，确定继续',
    brings: /账号注销后将不能再登录/,
    deed: '/api-shop/front/user/cancel',
    tall: true,
  },
  'on a major leaves its neighbour alone': {
    on: '/',
    button: '健康管理师',
    brings: '首页',
    deed: `${member}/choseMajor`,
    times: 1,
  },
  'for a code by SMS sends one': {
    on: `${users}/user_pwd_edit/index`,
    // The name is not exact here, so it matches a button whose label merely contains these
    // characters.
    button: ({ page }) => page.getByRole('button', { name: '验证码' }),
    brings: /^剩余 \d+s$/,
    deed: '/api-pro/common/sendCode',
    times: 1,
  },
  'on an application for an invoice sends it once': {
    on: `${views}/myInvoice/myInvoice`,
    prepare: async ({ page, tap, gone, fill }) => {
      await tap(first('发票申请')({ page }))
      for (const [field, option] of [
        ['选择发票类型', '增值税普通发票'],
        ['选择发票内容', '培训费'],
      ] as const) {
        await tap(page.getByRole('button', { name: field }))
        await tap(page.getByRole('radio', { name: option }))
        await tap('确定')
        // Both pickers close with a button of the same name. Without this wait the next 确定 could
        // be that of the picker still closing.
        await gone('确定')
      }
      await fill('请输入姓名', '林小满')
      // With collection in person, no address is filled in here.
      await tap('自取')
    },
    button: '申请',
    brings: '待开票',
    deed: `${member}/invoice/apply`,
    times: 1,
  },
  'on an application to study again sends it once': {
    on: `${views}/agreement/agreement?active=0`,
    prepare: async (help) => {
      const { page, tap, see, gone } = help
      await tap('申请重学')
      await pick(help, '添加图片', 'a.png')
      // The picture has to be uploaded before the form is sent, and its preview is the sign of
      // that.
      await page.getByAltText('已上传的图片').waitFor()
      await tap('请选择')
      // The picker has loaded its regions once this one shows; the confirmation then takes what it
      // offers.
      await see('雨花区')
      await tap('确认')
      // The closed picker no longer covers the button that is to be tapped.
      await gone('确认')
    },
    button: '提交申请',
    opens: `${views}/agreement/agreement`,
    deed: `${member}/agreement/reSignAgreement`,
    times: 1,
  },
  'on the profile saves it once': {
    on: `${users}/user_info/index`,
    // Changes the nickname, so that there is something to save.
    prepare: ({ fill }) => fill('昵称', '小满同学'),
    button: '保存修改',
    opens: home,
    deed: '/api-shop/front/user/edit',
    times: 1,
  },
})
