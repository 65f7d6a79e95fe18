/*
 * Builds the timetable and the guide that are shown for a major's exams. The days are counted from
 * today, so the next exam stays equally far off whenever this runs. `examDates` fixes the day of
 * each exam, and `datesOf` derives the sign-up period, admission ticket and results from it and
 * attaches the guide.
 */
import dayjs from 'dayjs'
import { picture } from './pictures'
import { provinceNames } from './provinces'
import { specialtyWithId } from './selfStudy'
import type { Studied } from './studied'

/** Days until the next exam of a major. For all others it is half a year. */
const daysAhead: Record<number, number> = { 11: 128, 12: 305, 13: 0, 21: 45, 22: 7 }

interface GuideItem {
  itemId: number
  /**
   * The `itemId` of the heading that this item belongs to, or 0 at the top level. Items 3, 4 and 5
   * belong to item 2, which has no details of its own.
   */
  parentId: number
  name: string
  details: string
}

const paragraph = (text: string) => `<p style="line-height:1.8">${text}</p>`

const guide = (major: string): GuideItem[] => [
  {
    itemId: 1,
    parentId: 0,
    name: '考试介绍',
    details:
      paragraph(
        `${major}考试由各省考试中心组织，全国统一大纲，成绩合格后颁发职业技能等级证书。证书全国通用，可在官网查询。`,
      ) +
      `<p><img src="${picture('banner', { title: `${major}考试`, text: '报考指南' })}" style="width:100%"></p>` +
      '<h3>考试形式</h3><ul><li>理论知识：机考，90 分钟</li><li>操作技能：现场抽签，60 分钟</li></ul>' +
      `<h3>谁适合报考</h3>${paragraph('已在相关岗位工作、准备转行，或者希望凭证书申领技能补贴的人。每年上半年和下半年各安排一次考试，两科成绩一年内有效。')}`,
  },
  { itemId: 2, parentId: 0, name: '报考条件', details: '' },
  {
    itemId: 3,
    parentId: 2,
    name: '学历要求',
    details: `<table border="1" cellspacing="0" cellpadding="8" style="width:100%;border-color:#eceff5"><tr><th>学历</th><th>工作年限</th></tr><tr><td>高中或中专</td><td>满 4 年</td></tr><tr><td>大专</td><td>满 2 年</td></tr><tr><td>本科及以上</td><td>满 1 年</td></tr></table>`,
  },
  {
    itemId: 4,
    parentId: 2,
    name: '社保要求',
    details: paragraph('报名时须提供本省最近 6 个月的社保缴纳记录，在校生除外。'),
  },
  {
    itemId: 5,
    parentId: 2,
    name: '不予受理',
    details: paragraph('近一年内有考试违纪记录的，<span style="color:#ff3a3a">不予受理</span>。'),
  },
  {
    itemId: 6,
    parentId: 0,
    name: '报名流程',
    details: `<ol><li>注册并实名认证</li><li>填写信息、上传证件照</li><li>等待审核，一般 3 个工作日</li><li>网上缴费，打印报名表</li></ol>`,
  },
  {
    itemId: 7,
    parentId: 0,
    name: '考试科目',
    details: paragraph(
      '理论考试为机考，时长 90 分钟；实操考试现场抽签决定题目，两科均 60 分及格。',
    ),
  },
  {
    itemId: 8,
    parentId: 0,
    name: '成绩与证书',
    details: paragraph('考后约四十五天可在考试中心官网查询成绩，两科合格后即可下载电子证书。'),
  },
]

/** Everything about the next exam of a major. Each province sets its own day. */
export function examDates(major: Studied, province = '') {
  if (major.subjects.length === 0) return []
  // Gives 0 to 4 extra days. The province at index 7 sits the exam 2 days later; a name that is
  // not in the list gives -1, which is raised to 0.
  const later = Math.max(0, provinceNames.indexOf(province)) % 5
  // `??` and not `||`, because the 0 of major 13 means an exam today and must not turn into 182.
  const next = dayjs()
    .add((daysAhead[major.id] ?? 182) + later, 'day')
    .hour(9)
    .minute(0)
    .second(0)
  // The self-study exam takes place twice a year, and the one that is past stays in the list.
  const exams = specialtyWithId(major.id) ? [next.subtract(200, 'day'), next] : [next]
  // The earlier exam comes first. With the usual 182 days and no extra ones, it was 18 days ago.
  return exams.map((exam) => datesOf(exam, major))
}

function datesOf(exam: dayjs.Dayjs, major: Studied) {
  const before = (days: number) => exam.subtract(days, 'day').format('YYYY年M月D日')
  // Names only the month: 45 days after 1 May is 15 June, which is shown as June.
  const after = (days: number) => exam.add(days, 'day').format('YYYY年M月')
  return {
    year: exam.year(),
    majorName: major.name,
    startTime: exam.format('YYYY-MM-DD HH:mm:ss'),
    overTime: exam.format('YYYY-MM-DD HH:mm:ss'),
    signUpTime: `${before(70)}至${before(56)}`,
    zkzTime: `考前一周，${before(7)}起`,
    examTime: exam.format('YYYY年M月D日 HH:mm'),
    selectScoreTime: after(45),
    // The school has not announced this yet.
    getCardTime: '',
    timeAxisItemList: guide(major.name),
  }
}
