/** What the frame around a page has to know before the page has loaded. */
interface PageSettings {
  /** The colours of the title and of the bar behind it. */
  textStyle?: 'black' | 'white'
  barColor?: string
  /** The text of the button at the right of the title bar. */
  barButton?: string
  /** Where the shop's theme replaces the school's: only on the page, or in the title bar too. */
  shopTheme?: 'page' | 'bar'
  /** The page starts with a video, whose place is dark until the page has loaded. */
  hasVideo?: boolean
  /**
   * Closes the page when another member signs in, instead of opening it again for them. This is for
   * pages whose content or address belongs to one member.
   */
  endsWithMember?: boolean
  /** Its query says who the member is, so it does not stand in the address (`historyEntry`). */
  hidesQuery?: boolean
}

export interface PageDefinition<Path extends string = string> extends PageSettings {
  /** The address below the app's base, with a slash at the start. */
  path: Path
  title: string
  /** Whether the frame draws the title bar. Otherwise, the page draws its own. */
  bar: boolean
  tab: boolean
}

const defaultTitle = 'Tavmo'

const page = <Path extends string>(
  path: Path,
  title = defaultTitle,
  settings: PageSettings = {},
): PageDefinition<Path> => ({
  path,
  title,
  bar: false,
  tab: false,
  ...settings,
})
const withBar: typeof page = (...row) => ({ ...page(...row), bar: true })
const withShopBar: typeof page = (...row) => ({ ...withBar(...row), shopTheme: 'bar' })
const tab: typeof page = (path, title) => ({ ...page(path, title), tab: true })

/** The signer's name, phone and ID number travel between the pages of an agreement. */
const ofSigner: PageSettings = { endsWithMember: true, hidesQuery: true }

/**
 * A room's whole introduction travels to its page, too long for an address, and so do the viewer's
 * name and id.
 */
const ofViewer: PageSettings = {
  barColor: '#000',
  textStyle: 'white',
  endsWithMember: true,
  hidesQuery: true,
}

const under = <Folder extends string, Path extends string>(
  folder: Folder,
  rows: PageDefinition<Path>[],
) =>
  rows.map((row): PageDefinition<`${Folder}${Path}`> => ({ ...row, path: `${folder}${row.path}` }))

const topPages = [
  tab('/views/homes/home/home', '首页'),
  tab('/views/exam/home/home', '刷题'),
  tab('/views/majors/course/majorCourse', '选课'),
  tab('/views/study/study', '学习'),
  withShopBar('/pages/order_addcart/order_addcart', '购物车'),
  tab('/views/me/me', '我的'),
]

const shopPages = under('/packages/shop/', [
  page('pages/goods_details/index', undefined, { shopTheme: 'page' }),
  withShopBar('pages/goods_list/index', '商品列表'),
  withShopBar('pages/news_list/index', '资讯'),
  withShopBar('pages/news_details/index', '资讯详情'),
  withShopBar('pages/goods_search/index', '搜索商品'),
  withBar('pages/order_pay_status/index', '支付结果', { shopTheme: 'page' }),
  withShopBar('pages/order_details/index', '订单详情'),
  withShopBar('pages/index/components/a_seckill', '限时秒杀'),
  withShopBar('pages/index/components/b_combination', '超值拼团'),
  withShopBar('pages/goods_cate/components/default_cate', '商品分类'),
  withShopBar('pages/goods_cate/components/optimization', '商品分类'),
  withShopBar('pages/goods_cate/components/fresh', '商品分类'),
  withShopBar('pages/goods_cate/components/contracted', '商品分类'),
  withShopBar('pages/index/components/promotion', '精选好物'),
  withShopBar('pages/index/components/goodsRank', '商品排行'),
  withBar('pages/users/web_page/index'),
  withBar('pages/users/user_info/index', '个人资料'),
  withShopBar('pages/users/user_get_coupon/index', '领取优惠券'),
  withShopBar('pages/users/user_goods_collection/index', '收藏商品'),
  withShopBar('pages/users/user_sgin/index', '签到'),
  withShopBar('pages/users/user_sgin_list/index', '签到记录'),
  withShopBar('pages/users/user_money/index', '我的账户'),
  withShopBar('pages/users/user_bill/index', '账单明细'),
  withShopBar('pages/users/user_integral/index', '积分详情'),
  withShopBar('pages/users/user_coupon/index', '我的优惠券'),
  withShopBar('pages/users/user_spread_user/index', '我的推广'),
  withBar('pages/users/user_spread_code/index', '分销海报', { shopTheme: 'page' }),
  withShopBar('pages/users/user_spread_money/index', '佣金记录', { endsWithMember: true }),
  withShopBar('pages/users/user_cash/index', '提现'),
  withShopBar('pages/users/user_vip/index', '会员中心'),
  withShopBar('pages/users/user_address_list/index', '地址管理'),
  withShopBar('pages/users/user_address/index', '添加地址'),
  withShopBar('pages/users/user_phone/index', '修改手机号'),
  withShopBar('pages/users/user_payment/index', '余额充值'),
  withShopBar('pages/users/user_pwd_edit/index', '修改密码'),
  withBar('pages/users/order_confirm/index', '提交订单', { shopTheme: 'page' }),
  withShopBar('pages/users/goods_details_store/index', '门店列表'),
  withShopBar('pages/users/promoter-list/index', '推广人列表'),
  withShopBar('pages/users/promoter-order/index', '推广人订单'),
  withShopBar('pages/users/promoter_rank/index', '推广人排行'),
  withShopBar('pages/users/commission_rank/index', '佣金排行'),
  withShopBar('pages/users/order_list/index', '我的订单'),
  withBar('pages/users/goods_logistics/index', '物流信息', { shopTheme: 'page' }),
  withBar('pages/users/user_return_list/index', '退货列表', { shopTheme: 'page' }),
  withBar('pages/users/goods_return/index', '申请退货', { shopTheme: 'page' }),
  page('pages/users/login/index', '登录'),
  withBar('pages/users/goods_comment_list/index', '商品评分', { shopTheme: 'page' }),
  withBar('pages/users/goods_comment_con/index', '商品评价', { shopTheme: 'page' }),
  page('pages/users/wechat_login/index', '账户登录'),
  withBar('pages/users/app_login/index', '绑定手机号'),
  withBar('pages/users/alipay_return/alipay_return', '支付结果', { shopTheme: 'page' }),
  withBar('pages/users/alipay_invoke/index', '', { shopTheme: 'page' }),
  withBar('pages/users/app_update/app_update', '检查更新'),
  withShopBar('pages/activity/goods_bargain/index', '砍价列表'),
  withShopBar('pages/activity/goods_bargain_details/index', '砍价详情'),
  withShopBar('pages/activity/goods_combination/index', '拼团列表'),
  page('pages/activity/goods_combination_details/index', '拼团详情', { shopTheme: 'page' }),
  withShopBar('pages/activity/goods_combination_status/index', '拼团'),
  withShopBar('pages/activity/goods_seckill/index', '限时秒杀'),
  page('pages/activity/goods_seckill_details/index', '秒杀详情', { shopTheme: 'page' }),
  withBar('pages/activity/poster-poster/index', '砍价海报', {
    shopTheme: 'page',
    textStyle: 'white',
    barColor: '#FF3A3A',
  }),
  withBar('pages/activity/bargain/index', '砍价记录', { shopTheme: 'page' }),
  withShopBar('pages/activity/promotionList/index', ''),
  withShopBar('pages/activity/lottery/grids/index', '抽奖'),
])

const coursePages = under('/packages/course/', [
  withBar('views/majors/area/area', '地区'),
  page('views/majors/selectSubject/selectSubject', '选择科目'),
  page('views/majors/newMajors', '选择考试'),
  page('views/courseInfo/courseInfo', '课程详情', { hasVideo: true }),
  page('views/coursePlay/coursePlay', '课程播放', { hasVideo: true }),
  page('views/coursePlay/test', '课程播放'),
  withBar('views/evaluate/evaluate', '评价课程'),
  withBar('views/applyCertificate/applyCertificate', '申请学时证明'),
  withBar('views/createCertificate/createCertificate', '学时证明报告'),
  page('views/shareCourse/shareCourse', '分享'),
  withBar('views/sendComments/sendComments', '发表评价'),
  withBar('pages/resign/resign', '申请重学', ofSigner),
  withBar('views/live/web/h5', ''),
  withBar('views/live/ccLive/ccLive', 'cc直播'),
  withBar('views/live/player', 'cc直播', ofViewer),
  withBar('views/live/replay', 'cc直播回放', ofViewer),
  withBar('views/freeCourses/freeCourses', '免费领课'),
  page('views/faceCourse/faceCourse', '面授讲座'),
  withBar('views/pagesCourse/pagesCourse', '资料包'),
  page('views/downloadPage/courseInfo/courseInfo', '课程详情', { hasVideo: true }),
  withBar('views/downloadPage/downloadPage', '离线缓存', { barButton: '编辑' }),
  withBar('views/downloadPage/downloading/downloading', '正在下载'),
  withBar('views/downloadPage/downloadCourse/downloadCourse', '选择下载的课程'),
  withBar('views/bookCourse/bookListCourse/bookListCourse', '图书'),
  withBar('views/bookCourse/bookDetailCourse/bookDetailCourse', '图书详情'),
  withBar('views/activeInfo/activeInfo', '活动详情'),
  withBar('views/faceCourse/faceList/faceList', '面授讲座'),
  page('views/activityAudition/activityAudition', '免费试听'),
  page('views/videoNote/videoNote', '听课笔记'),
  withBar('views/selectArea/selectArea', '选择地区'),
])

const mePages = under('/packages/me/', [
  withBar('pages/sendQuestion/sendQuestion', '我要提问'),
  withBar('pages/message/message', '系统消息'),
  withBar('pages/messageDetail/messageDetail', '系统消息', { endsWithMember: true }),
  withBar('pages/setting/setting', '系统设置'),
  withBar('pages/cancel/cancel', '账号注销'),
  page('pages/subjectInfo/subjectInfo'),
  withBar('pages/protrol/protrol', ''),
  withBar('pages/equipment/equipment', '登录设备管理'),
  withBar('pages/about/about', '关于我们'),
  withBar('pages/feedback/feedback', '意见反馈'),
  withBar('pages/help/help', '帮助中心'),
  withBar('pages/helpList/helpList', '帮助中心合集'),
  withBar('pages/helpDetail/helpDetail', '问题详情'),
  withBar('pages/newFeedback/newFeedback', '意见反馈'),
  withBar('views/messageDetail/messageDetail', '系统消息'),
  withBar('views/studyCoin/recharge/recharge', '我的学币'),
  withBar('views/studyCoin/his/his', '学币明细'),
  withBar('views/studyCoin/products/products', '选择充值学币'),
  page('views/myCourse/mealInfo/mealInfo', '课程列表'),
  withBar('views/myOrder/myOrder', '我的订单'),
  page('views/myOrder/orderDetail/orderDetail'),
  page('views/myCourse/myCourse'),
  withBar('views/lectureRecord/lectureRecord', '听课记录'),
  withBar('views/lectureRecord/lectureRecordList/lectureRecordList', '听课记录明细'),
  page('views/agreement/agreement', '电子协议'),
  withBar('views/agreement/agreementSign/agreementSign', '协议', ofSigner),
  page('views/agreement/writeinfo/writeinfo', undefined, ofSigner),
  page('views/agreement/signSuc/signSuc', undefined, ofSigner),
  withBar('views/agreement/resign/resign', '申请重学', ofSigner),
  withBar('views/agreement/resignPolicy/resignPolicy', '申请重学政策'),
  withBar('views/agreement/resignDetails/resignDetails', '申请重学详情'),
  withBar('views/shareProduct/shareProduct', '分享商品列表'),
  withBar('views/bind/bind', '绑定公众号指南'),
  withBar('views/printProve/printProve', '证书打印'),
  withBar('views/studyList/studyList', '学习清单'),
  withBar('views/myInvoice/myInvoice', '我的发票'),
  withBar('views/invoiceDetail/invoiceDetail', '发票详情'),
])

const homePages = under('/packages/home/', [
  page('pages/examInfo/examInfo'),
  withBar('pages/examination/examination', '报考指南'),
  withBar('pages/teacherTeam/teacherTeam', '名师团队'),
  page('pages/teacherInfo/teacherInfo', '名师详情'),
  withBar('pages/teacherCourses/teacherCourses', '名师相关课程和直播'),
  withBar('pages/subscription/subscription', '考试消息订阅提醒'),
  withBar('pages/news/news', '资讯动态'),
  withBar('pages/newsDetail/newsDetail', '详情'),
  withBar('pages/signView/signView', '签署合同', { endsWithMember: true }),
  withBar('pages/service/service', '客服'),
  withBar('pages/courses/courses', '选课报名'),
  page('pages/live/live', '近期直播'),
  // The bar is the only way back from a web page inside the app.
  withBar('pages/adDetail/web/h5', '广告详情'),
])

const examPages = under('/packages/exam/', [
  page('everyDay/everyDay', '每日一练'),
  withBar('rank/everydayRank', '每日一练排行榜'),
  withBar('examRanking/examRanking', '考试排行'),
  page('chapter/chapter', '章节练习'),
  page('error/error', '错题练习'),
  page('collect/collect', '收藏试题'),
  page('history/history', '历年真题'),
  page('mockExams/mockExams', '模拟考试'),
  page('record/record', '做题记录'),
  page('begin/examBegin', '练习模式', { endsWithMember: true }),
  withBar('reportList/reportList', '评估报告'),
  withBar('examQualifications/examQualifications', '报考条件'),
  withBar('queryMatching/queryMatching', '结果查询'),
  page('examInfo/examInfo', '试卷详情'),
  page('report/report', '评估报告'),
  page('examRankingInfo/examRankingInfo', '考试数据'),
  page('timingExamList/timingExamList', '定时考试'),
  withBar('courseInfo/courseInfo', '课程详情'),
  withBar('protrol/protrol', ''),
  page('note/note', '试题笔记'),
])

const materialPages = under('/packages/material/', [
  withBar('material', '资料收集'),
  withBar('materialList/materialList', '资料收集列表'),
])

/** All pages that the app can open. The first one opens at the start. */
export const pages = [
  ...topPages,
  ...shopPages,
  ...coursePages,
  ...mePages,
  ...homePages,
  ...examPages,
  ...materialPages,
]

export type PagePath = (typeof pages)[number]['path']
/** A registered path, with or without a query. A misspelt one does not compile. */
export type PageAddress = PagePath | `${PagePath}?${string}`

export const entryPage = pages[0]!.path

const pagesByPath = new Map<string, PageDefinition>(
  pages.map((definition) => [definition.path, definition]),
)

// The promoters' codes name the home page of the web shop. The app opens its first tab instead.
pagesByPath.set('/pages/index/index', pages[0]!)

/** Finds a page by its path, with or without a slash at the start or a query at the end. */
export function findPage(address: string): PageDefinition | undefined {
  const path = address.split('?')[0]!
  return pagesByPath.get(path.startsWith('/') ? path : `/${path}`)
}
