/*
 * Generates a major's news from shared templates at each call instead of storing it. `newsOf`
 * fills in the major and the year, puts the announcements for single provinces last, and derives
 * ids, dates, pictures and bodies from each row's place. The only state is the reads: `countRead`
 * raises them by news id, and the next `newsOf` adds them in.
 */
import dayjs from 'dayjs'
import { thisYear } from '../dates'
import { newsBodies } from './newsBodies'
import { newsTypes } from './newsTypes'
import { picture } from './pictures'
import { provinceNames } from './provinces'
import type { Studied } from './studied'

interface News {
  newsId: number
  title: string
  memo: string
  picUrl: string
  createTime: string
  readNum: number
  /**
   * The article as HTML, from one of `newsBodies`.
   */
  remark: string
  typeId: number
  /** Empty if the news is for all provinces. */
  province: string
}

/** "@" stands for the major, and "#" for the year of the next exam. */
const table: [typeId: number, title: string, memo: string, province?: string][] = [
  [11, '考试报名时间公布', '@考试报名于考前七十天开放，请提前准备证件照和社保记录。'],
  [21, '@实操考试新增科目说明及评分标准', '今年起实操考试增加一个科目，现场抽签决定题目。'],
  [12, '成绩复核申请入口已开放', '对成绩有异议的考生，可在成绩公布后三十天内申请复核。'],
  [41, '在职备考@：每天一小时怎么安排', '通勤听课、午休做题、睡前复盘，三个月也能稳稳通过。'],
  [
    31,
    '取得@证书后，职称评定有哪些变化',
    '多省发文明确职业资格与职称对应关系，符合条件可直接认定。',
  ],
  [22, '资格审核常见退回原因与补救办法', '照片底色、社保月份和单位盖章，是最容易出错的三处。'],
  [32, '技能提升补贴申领指南（含各省标准 & 材料清单）', '证书核发后十二个月内可申领，最高两千元。'],
  [42, '四十二岁转行，她用半年拿下@', '从零基础到一次通过，她说最难的是开始那一天。'],
  [
    13,
    '电子证书可以下载了，纸质证书邮寄安排同步公布',
    '登录考试中心官网即可下载，纸质证书十五个工作日内寄出。',
  ],
  [11, '@考试大纲调整对照表', '删去两章，新增一章，分值向案例题倾斜。'],
  [21, '报名系统 100% 实名认证，这三步别漏', '手机号须与本人一致，认证后不可更改。'],
  [41, '错题本的正确用法', '抄题没有用，写下当时为什么选错才有用。'],
  [31, '持证上岗新规解读', '重点岗位的持证比例有了硬性要求。'],
]

/** These provinces each announce the same thing. */
const announcements: typeof table = provinceNames
  .filter((_, place) => place % 2 === 1)
  .map((province) => [
    21,
    `${province}#年@考试报名通知`,
    `${province}考区报名时间、缴费标准和咨询电话。`,
    province,
  ])

/**
 * Holds only the reads counted since the start. The invented base number is added in `newsOf`.
 */
const reads = new Map<number, number>()

/** News are numbered within their major, like courses: 11003 is the third of major 11. */
export function newsOf(major: Studied): News[] {
  // A major without subjects, such as a newly added one, has no news either.
  if (major.subjects.length === 0) return []
  // `replace` with a string changes the first match only, so a title or memo can hold one "@" and
  // one "#" at most.
  const written = (text: string) =>
    text.replace('@', major.name).replace('#', String(thisYear() + 1))
  // The announcements follow the 13 general rows, so for major 11 they start at 11014. A row added
  // to the table moves their ids, and reads already counted then belong to other news.
  return [...table, ...announcements].map(([typeId, title, memo, province = ''], place) => {
    const newsId = major.id * 1000 + place + 1
    // Place 0 is dated yesterday and place 1 three days ago, so the newest come first. Places 3,
    // 7, 11 and so on have no picture. The base of `readNum` depends on the id alone and stays the
    // same between calls: 11003 * 31 % 3000 = 2093.
    return {
      newsId,
      typeId,
      title: written(title),
      memo: written(memo),
      picUrl: place % 4 === 3 ? '' : picture('news', { title: written(title), about: major.name }),
      createTime: dayjs()
        .subtract(place * 2 + 1, 'day')
        .format('YYYY-MM-DD'),
      readNum: ((newsId * 31) % 3000) + (reads.get(newsId) ?? 0),
      remark: newsBodies[place % newsBodies.length]!(written(title), written(memo)),
      province,
    }
  })
}

export const countRead = (newsId: number) => reads.set(newsId, (reads.get(newsId) ?? 0) + 1)

/** A type includes the types below it. */
export const isOfType = ({ typeId }: News, asked: number) =>
  typeId === asked ||
  newsTypes.some(({ newsTypeId, parentId }) => newsTypeId === typeId && parentId === asked)
