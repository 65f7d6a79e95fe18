/*
 * Opens pages while the backend services stay silent except for a short list of requests, and
 * checks that the content shows in time. The table gives the cases, and the loop at the end makes
 * one journey out of each area. Within a journey the cases run one after another in the same
 * browser page. They share the list of answered paths, which is replaced before each page opens
 * and read whenever a request is paused.
 */
import { journey } from '../../browser/journey'
import { groupBuyList, seckillList } from '../../browser/steps/activities'
import { freshPaper } from '../../browser/steps/answering'
import { bankTab, subjectPage } from '../../browser/steps/bank'
import { orderList } from '../../browser/steps/checkout'
import { coursePage } from '../../browser/steps/coursePage'
import { playPage } from '../../browser/steps/lesson'
import { balancePage, rechargePage } from '../../browser/steps/wallet'

/**
 * The address of a page, a text of its content, and the requests without which the page cannot have
 * that content.
 */
type Case = [address: string, content: string | RegExp, ...main: string[]]

const courses = '/packages/course/views'
const home = '/packages/home/pages'
const exam = '/packages/exam'
const shop = '/packages/shop/pages'
const me = '/packages/me'
const subject = 'curSubjectId=1101&curSubjectName=基础知识'
/**
 * This has no anchors, so it also finds a longer text that contains these words.
 */
const chapter = /基础知识的知识框架/

/**
 * The paths are matched as parts of a URL, so a short one such as getTypes is enough, but it also
 * lets through any other request that contains it. A case without paths, such as the recharge
 * page, has to show its text with the answer about the school alone.
 */
const areas: Record<string, Case[]> = {
  'The tabs': [
    ['/', '更多直播', 'org/getHomeTemplate', 'course/selectLatelyLiveList'],
    ['/?themePageId=home2-orange', '章节练习', 'org/getPageInfo'],
    [bankTab, '历年真题'],
    ['/views/majors/course/majorCourse', '全程无忧班', 'topic/list', 'topic/class/list'],
    ['/views/study/study', '设施操作精讲', 'member/getMyCourse'],
    ['/views/me/me', '我的订单'],
    // The cart asks for as many lines as it has pieces.
    ['/pages/order_addcart/order_addcart', /实操图解手册/, 'cart/count', 'cart/list'],
  ],
  'The pages about courses': [
    [`${coursePage}?id=11101`, '授课老师', 'course/info'],
    [`${coursePage}?id=11101&tabIndex=1`, chapter, 'course/info'],
    [`${playPage}?id=11101`, chapter, 'course/info'],
    [`${me}/views/myCourse/mealInfo/mealInfo?courseId=11501`, '设施操作精讲', 'course/info'],
    [`${home}/courses/courses`, /题海刷题营/, 'course/list'],
    [`${courses}/activityAudition/activityAudition`, '设施操作精讲', 'audition/list'],
    [`${courses}/pagesCourse/pagesCourse`, /三页纸/, 'getTypes', 'getMaterialsByTypeId'],
  ],
  'The pages of the question bank': [
    [subjectPage, '消防法规'],
    [`${exam}/chapter/chapter?${subject}`, '第一章 基础知识概述', 'know/getKnowList'],
    [`${exam}/everyDay/everyDay?${subject}`, /今天$/, 'everyday/getClockList'],
    [`${exam}/history/history?type=3&${subject}`, /《基础知识》真题/, 'paper/getPaperList'],
    [freshPaper, '练习模式', 'paper/getPaperInfo'],
    [`${exam}/timingExamList/timingExamList`, /阶段测评/, 'timing/byType'],
    [`${exam}/error/error?${subject}`, /汽油火灾/, 'user/getMyQuestionPage'],
  ],
  'The pages of the shop': [
    [`${shop}/goods_details/index?id=1101`, '加入购物车', 'product/detail'],
    [groupBuyList, '消防设施操作员全程通关班', 'combination/list'],
    [seckillList, '消防设施操作员考前十天冲刺密训营', 'seckill/header', 'seckill/list'],
    [orderList, '消防考点速记卡片', 'order/list'],
  ],
  'The pages about the member': [
    [balancePage, '128.00', 'user/balance'],
    [rechargePage, '立即充值'],
    [`${shop}/users/user_integral/index`, '签到奖励', 'integral/list'],
    [`${me}/views/myOrder/myOrder`, '取消订单', 'corder/list'],
    [`${me}/views/agreement/agreement`, '精讲班学习协议', 'getUnSignAgreementInfo'],
    [`${me}/views/lectureRecord/lectureRecord`, chapter, 'videoLog/queryVideoLog'],
    [
      `${me}/views/lectureRecord/lectureRecordList/lectureRecordList?courseId=11101`,
      chapter,
      'course/info',
    ],
  ],
}

/**
 * In milliseconds. Three seconds are for the learner, the others for a busy machine. A page that
 * waits for a silent request takes ten at least.
 */
const patience = 5000

for (const [area, cases] of Object.entries(areas))
  journey(`${area} show their content while all other requests are silent`, async (help) => {
    const { page, open, signedIn } = help
    // Signing in comes before the pausing is switched on, so its own requests are not held up.
    await signedIn()
    let answered: string[] = []
    // Unlike a route, this leaves the browser its cache of the app's files.
    const phone = await page.context().newCDPSession(page)
    // A request that is not on the list is neither continued nor failed. It stays open without an
    // answer, which is the silence the journey is about.
    phone.on('Fetch.requestPaused', ({ requestId, request }) => {
      if (answered.some((path) => request.url.includes(path)))
        void phone.send('Fetch.continueRequest', { requestId })
    })
    const services = ['api-pro', 'api-shop', 'auth']
    const patterns = services.map((name) => ({ urlPattern: `*/${name}/*` }))
    await phone.send('Fetch.enable', { patterns })
    for (const [address, content, ...main] of cases) {
      // What a page offers depends on its school.
      answered = ['org/getOrgInfo', ...main]
      // The waiting starts before the page opens, or a quick answer could be missed. It also
      // proves the table: a listed request that the page never sends lets the journey fail.
      const come = main.map((path) => page.waitForResponse((answer) => answer.url().includes(path)))
      await Promise.all([open(address), ...come])
      // With a string, exact asks for the whole text. It has no effect on a regular expression,
      // which may match a part. Hidden matches do not count.
      const found = page.getByText(content, { exact: true }).filter({ visible: true })
      // The time counts from here, after the page has opened and its main answers have come.
      // Taking the first match allows the text to occur more than once.
      await found.first().waitFor({ timeout: patience })
    }
  })
