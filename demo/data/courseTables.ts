/** A course that every major offers. "@" stands for the major, "#" for the next exam's year. */
export interface Offer {
  name: string
  /** The title on the cover, which has room for fourteen characters. */
  cover: string
  className: string
  hours: number
  price: number
  listPrice: number
}

const offers = (...rows: [string, string, string, number, number, number][]): Offer[] =>
  rows.map(([name, cover, className, hours, price, listPrice]) => ({
    name,
    cover,
    className,
    hours,
    price,
    listPrice,
  }))

export const packages = offers(
  ['#年@全程通关班（含实操）', '全程通关班', '精讲班', 68, 1280, 1680],
  ['@考前十天冲刺密训营', '十天冲刺密训营', '冲刺班', 24, 399, 599],
  ['@零基础直达班', '零基础直达班', '直达班', 96, 1980, 2680],
  [
    '#年@全年督学班：含教材、题库与考前模考，未通过次年免费重学',
    '全年督学班',
    '督学班',
    120,
    3980,
    5980,
  ],
  ['@题海刷题营', '题海刷题营', '习题班', 18, 199, 299],
  ['@二次备考提分班', '二次备考提分班', '提分班', 36, 699, 999],
)

export const freeClasses = offers(
  ['@考情分析与备考规划', '考情分析与备考规划', '公开课', 1, 0, 99],
  ['@零基础入门第一课', '入门第一课', '公开课', 2, 0, 59],
)

export const books = offers(
  ['@培训教程（#版）', '培训教程', '教材', 0, 88, 108],
  ['@历年真题详解', '历年真题详解', '题集', 0, 45.8, 59],
)

export const lectures = offers(
  ['@线下实操集训营（长沙站）', '线下实操集训营', '集训', 16, 899, 1299],
  ['@线下实操集训营（广州站）', '线下实操集训营', '集训', 16, 899, 1299],
  ['@考前答疑会', '考前答疑会', '答疑', 3, 0, 199],
  ['@名师面授讲座', '名师面授讲座', '讲座', 4, 129, 199],
  ['@模拟考场体验日', '模拟考场体验日', '体验', 12, 59, 99],
  ['@学员交流会', '学员交流会', '交流', 2, 0, 0],
  ['@技能比武观摩课', '技能比武观摩课', '观摩', 4, 99, 149],
)

export const handoutSets = offers(
  ['@高频考点速记手册', '考点速记手册', '资料', 0, 0, 39],
  ['@思维导图合集', '思维导图合集', '资料', 0, 0, 29],
  ['@考前三页纸', '考前三页纸', '资料', 0, 19.9, 49],
  ['@近五年真题与解析', '真题与解析', '资料', 0, 29, 59],
  ['@真题易错题精选', '易错题精选', '资料', 0, 0, 19],
  ['@全真模拟卷（三套）', '全真模拟卷', '资料', 0, 15, 30],
  ['@考试大纲与变动对比', '大纲变动对比', '资料', 0, 0, 0],
)

/** When the lives of a major take place. The first one is always on air. */
export const livePlan: { days: number; time: string }[] = [
  { days: 0, time: 'now' },
  { days: 1, time: '19:30' },
  { days: 1, time: '20:45' },
  { days: 3, time: '19:30' },
  { days: -1, time: '19:30' },
  { days: 5, time: '20:00' },
  { days: -4, time: '19:30' },
  { days: 12, time: '19:30' },
]
