/*
 * Checks page by page that schools with different offers show what they have and leave out what
 * they lack. A table gives for each school its id, an optional account and the looks to take, each
 * with texts to find and texts to miss. The loop at the end turns every entry into one journey, so
 * a new case needs only a new entry or look.
 */
import { groupBuyPage, groupPage, seckillPage } from '../../browser/steps/activities'
import { coursePage } from '../../browser/steps/coursePage'
import { journey } from '../../browser/journey'
import { bankTab } from '../../browser/steps/bank'
import { rechargePage } from '../../browser/steps/wallet'

/**
 * One page to open within a school, with at most one tap before the texts are checked.
 */
interface Look {
  path: string
  tap?: string
  sees: string[]
  /**
   * The table relies on strings not matching inside longer texts: the seckill page sees 联系客服 and
   * yet lacks 客服. A pattern such as /NaN/ is there for finding a part of a text.
   */
  lacks: (string | RegExp)[]
}

const majorTab = '/views/majors/course/majorCourse'
const selection = '/packages/course/views/majors/newMajors'
const catalogue = '/packages/home/pages/courses/courses?type=5'
const auditions = '/packages/course/views/activityAudition/activityAudition'
const product = '/packages/shop/pages/goods_details/index'
const handouts = '/packages/course/views/pagesCourse/pagesCourse'

/** What the pages of a school offer its members, and what they leave out. */
const schools: Record<string, { account?: string; id: number; looks: Look[] }> = {
  'takes no online payment': {
    account: 'xianxia',
    id: 709,
    looks: [
      {
        path: majorTab,
        sees: ['辅导方案'],
        lacks: ['领取优惠券', '限时秒杀', '超值拼团', '砍价特惠'],
      },
      { path: `${coursePage}?id=11505`, sees: ['联系客服'], lacks: ['活动', '优惠', '立即报名'] },
      { path: `${seckillPage}?id=7101`, sees: ['联系客服'], lacks: ['立即购买', '客服'] },
      {
        path: `${groupBuyPage}?id=7204`,
        sees: ['联系客服'],
        lacks: ['立即开团', '单独购买', '去拼单'],
      },
      { path: '/?themePageId=home2-orange', sees: ['章节练习'], lacks: ['购买书籍'] },
      { path: `${groupPage}?id=5`, sees: ['大家都在拼'], lacks: ['我要参团'] },
      { path: handouts, tap: '查看', sees: ['本套资料包含以下3个资料'], lacks: ['立即购买'] },
      { path: `${product}?id=1102`, sees: ['联系客服'], lacks: ['加入购物车', '立即购买'] },
      { path: rechargePage, sees: ['佣金转入'], lacks: ['账户充值', '立即充值'] },
    ],
  },
  'teaches for the self-study exam': {
    id: 707,
    looks: [{ path: '/', sees: ['选择地区'], lacks: ['健康管理师'] }],
  },
  'has no auditions': {
    id: 711,
    looks: [
      { path: '/?themePageId=home4-green', sees: ['去刷题'], lacks: ['免费试听'] },
      { path: catalogue, sees: ['立即报名'], lacks: ['报名试听'] },
      { path: majorTab, sees: ['辅导方案'], lacks: ['试听课程'] },
      { path: `${coursePage}?id=11101`, sees: ['目录'], lacks: ['试听'] },
      { path: auditions, sees: ['~ 暂无课程 ~'], lacks: [] },
    ],
  },
  'has yearly courses alone': {
    id: 712,
    looks: [
      { path: '/', sees: ['选择年度'], lacks: [/暂无课程/, /NaN/] },
      { path: bankTab, sees: ['题库'], lacks: ['选择专业', '立即开始学习'] },
      { path: majorTab, sees: ['选择年度'], lacks: ['选择专业', '请选择意向考试'] },
      { path: selection, sees: ['继续教育'], lacks: ['选择专业', '立即开始学习'] },
    ],
  },
  'tells nothing of itself but its name': {
    id: 713,
    looks: [
      { path: '/', sees: ['素简学堂'], lacks: [] },
      { path: `${coursePage}?id=11101`, sees: ['分享', '立即报名'], lacks: ['客服'] },
      { path: `${product}?id=1102`, sees: ['立即购买'], lacks: ['客服'] },
      { path: '/packages/me/pages/help/help', sees: ['意见反馈'], lacks: ['联系客服'] },
      { path: '/packages/me/pages/about/about', sees: ['关于素简学堂'], lacks: [] },
    ],
  },
}

// The key completes the title, as in "A school that has no auditions offers nothing that leads
// nowhere". The looks of one school share a session and run in order, so a failing look ends the
// journey before the later ones.
for (const [name, { account, id, looks }] of Object.entries(schools))
  journey(`A school that ${name} offers nothing that leads nowhere`, async (help) => {
    const { page, open, tap, see, gone, signedIn } = help
    // Signing in once before the first look serves all of them. Schools without an account are
    // visited as a guest.
    if (account) await signedIn(account)
    for (const { path, tap: first, sees, lacks } of looks) {
      // Some paths already carry a query. The path / becomes /?orgDeptId=707, while the catalogue
      // with its type=5 gets &orgDeptId=711 at the end.
      await open(`${path}${path.includes('?') ? '&' : '?'}orgDeptId=${id}`)
      if (first) await tap(first)
      // These texts come first because they prove that the page is up. An empty page would pass
      // every check for a missing text.
      for (const text of sees) await see(text)
      // Content that loads late must be missing too.
      await page.waitForLoadState('networkidle')
      for (const text of lacks) await gone(text)
    }
  })
