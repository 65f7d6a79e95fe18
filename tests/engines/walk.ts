/*
 * Walks a learner through the app, from a first start to an update of the app itself. The steps
 * run in the order of their keys and share one browser and one demo school, so the consent and the
 * sign-in of the early steps still hold in the later ones. A step fails by throwing: from an
 * assertion, or from `until`, which stands behind most of the learner's actions and gives up after
 * a minute.
 */
import assert from 'node:assert/strict'
import { demoPassword } from '../../demo/data/members'
import { freshPaper, report } from '../browser/steps/answering'
import { checkout, payResult, shop } from '../browser/steps/checkout'
import { loginPage } from '../browser/steps/signIn'
import type { Learner } from './learner'
import { until } from './until'

const homeTab = '/views/homes/home/home'
const playPage = '/packages/course/views/coursePlay/coursePlay'

/** The main ways through the app. Each step continues where the previous one has ended. */
export const walk: Record<string, (learner: Learner) => Promise<unknown>> = {
  async 'the guide of a first start'({ open, tap, reach, swipeOn, see }) {
    await open()
    await tap('同意')
    for (const title of ['名师带学，听得懂', '每天一练，记得牢']) {
      // Waits until the title rests, so that a swipe does not start while the page before it is
      // still sliding.
      await reach(title)
      await swipeOn()
    }
    await tap('开始学习')
    await see('近期直播')
  },

  async 'signing in'({ tap, at, fill, see }) {
    await tap('我的')
    await tap('去登录')
    await at(loginPage)
    await fill('请输入账号/手机号', 'xiaoman')
    await fill('请输入密码', demoPassword)
    await tap('立即登录')
    await tap('同意并登录')
    await see('林小满')
  },

  async 'a page and back'({ tap, at, back, see, gone }) {
    await tap('设置')
    await see('退出登录')
    await back()
    // The page has to be gone before the second visit, or the next `see` could be met by the first
    // one.
    await gone('退出登录')
    await tap('设置')
    await see('退出登录')
    await tap('返回')
    await tap('首页')
    await at(homeTab)
  },

  async 'a lesson plays'({ tap, at, evaluate }) {
    await tap('00:45')
    await at(playPage)
    // Gives the position of a video that runs and has a picture; `videoWidth` is 0 until its size
    // is known. Without such a video there is no number, and both comparisons below are false.
    const secondPlaying = () =>
      evaluate<number>(
        `[...document.querySelectorAll('video')].find((v) => !v.paused && v.videoWidth)?.currentTime`,
      )
    // Answers with the position instead of `true`, because the next wait counts from it: begun at
    // 45.2, the video has to pass 48.2.
    const begun = await until('the lesson to go on where it was left', async () => {
      const second = await secondPlaying()
      return second >= 45 && second
    })
    await until('three seconds of it', async () => (await secondPlaying()) > Number(begun) + 3)
  },

  // The lesson sends its record while the page closes. WebKit freezes a page that it leaves.
  async 'a link out of the lesson keeps the member and the record'(learner) {
    const { open, see, reload, school } = learner
    await open('/views/me/me')
    await see('林小满')
    const records = () => school.requests('/api-pro/school/member/videoLog/addVideoLog')
    await until('the learning record', async () => (await records()).length)
    await reload()
    await see('林小满')
    // Counted again after the reload, which must not send a second record.
    assert.equal((await records()).length, 1)
  },

  async 'a paper'({ open, tap, at, see, reach, swipeOn }) {
    await open(freshPaper)
    await tap('练习模式')
    await tap('探测器至墙壁、梁边的水平距离不应小于0.5m')
    await swipeOn()
    await tap('A类火灾')
    await tap('查看答案')
    await reach('回答错误')
    await tap('答题卡')
    await tap('交卷并查看结果')
    await tap({ text: '交卷', selector: 'button' })
    await at(report)
    await see('4/100')
  },

  async 'a checkout'({ open, tap, at, see, reach, school }) {
    await open('/packages/shop/pages/goods_details/index?id=1101')
    await tap('立即购买')
    await reach('数量')
    // The same label is tapped twice, first on the page and then on what opens over it. Waiting
    // for the quantity in between makes sure that this has opened and come to rest.
    await tap('立即购买')
    await at(checkout)
    await see('[默认]')
    await tap('余额支付')
    await tap('立即结算')
    await at(payResult)
    await see('支付成功')
    assert.equal((await school.requests(`${shop}/order/create`)).length, 1)
  },

  async 'a newer version'({ open, see, evaluate, publish, reload }) {
    await open()
    const isKept = 'Boolean(navigator.serviceWorker.controller)'
    await until('the app to be kept', () => evaluate(isKept))
    publish('index-newer.js')
    // `void` drops the promise, so the command has no result to wait for. The registration is kept
    // on `window`, where the next question looks for its waiting worker.
    await evaluate(`void navigator.serviceWorker.getRegistration().then((found) => {
      window.registration = found
      found.update()
    })`)
    await until('the newer version', () => evaluate('Boolean(window.registration?.waiting)'))
    await reload()
    await see('近期直播')
    assert(await evaluate(`Boolean(document.querySelector('script[src$="index-newer.js"]'))`))
  },
}
