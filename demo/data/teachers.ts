/*
 * Turns a table of rows into teachers and links them to majors in both directions. The majors stay
 * in the table and are looked up by a teacher's position, so both lists must keep the same order.
 */
import { majorWithId } from './majors'
import { picture } from './pictures'

export interface Teacher {
  teacherId: number
  teacherName: string
  teacherIcon: string
  teacherDesc: string
  tag: string
}

/**
 * The order of the majors matters, because teacherRecord shows just the first three.
 */
type Row = [name: string, tag: string, majors: number[], description: string]

/** Teachers without majors teach for the self-study exam and the years of training. */
const table: Row[] = [
  [
    '周敏',
    '金牌讲师',
    [11, 12, 13, 14],
    '注册消防工程师，十二年一线教学经验，擅长把规范条文讲成看得见的场景。',
  ],
  ['何川', '实操导师', [11, 15, 17, 14], '实操考评员，擅长设备讲解，带过的学员超过三千人。'],
  ['林晓', '', [12, 16, 11, 13, 15], '考点归纳专家，每次课后都有一页纸总结。'],
  ['沈若兰', '人气讲师', [21, 24, 25, 23], '三甲医院健康管理中心出身，案例讲得细，作业批得快。'],
  ['陆一鸣', '', [16, 11, 12, 14, 17], '长期参与题库编写，对命题思路有独到理解。'],
  ['顾清和', '', [13, 17, 11, 15, 16], ''],
  [
    '谢知秋',
    '督学名师',
    [22, 26, 21, 25, 24],
    '从报名到领证一路跟进，按周排好学习计划，不让一个人掉队。',
  ],
  ['苏婉宁', '', [23, 25, 21, 22, 26], '做过八年护士长，每个操作都亲手示范。'],
  ['程望', '案例专家', [26, 22, 24, 21, 23], '常年在社区一线做督导，例题都来自真实个案。'],
  ['韩知远', '金牌讲师', [31, 33, 32], '做过十年企业培训，讲理论总带着例子。'],
  ['叶青', '', [32, 31, 33], '职业技能考评员，熟悉每个评分点。'],
  ['宋嘉禾', '', [33, 31, 32], '课堂节奏明快，善于把流程画成一张图。'],
  ['许文博', '自考名师', [], '高校讲师，讲授自考公共课十五年。'],
  ['孟书瑶', '', [], '按历年真题梳理教材，重点一目了然。'],
  ['白景行', '', [], '专讲计算题与论述题，步骤清楚。'],
]

/**
 * Ids follow the rows from 301, so a row inserted in the middle shifts the ids and photos after
 * it.
 */
export const teachers = table.map(([teacherName, tag, , teacherDesc], index): Teacher => ({
  teacherId: 301 + index,
  teacherName,
  tag,
  teacherDesc,
  // One teacher has no photo.
  teacherIcon: index === 4 ? '' : picture('teacher', { seed: index }),
}))

/**
 * Finds the row by object identity. Pass a teacher from the list above: a copy is not found, and
 * the lookup throws.
 */
const taughtBy = (teacher: Teacher) => table[teachers.indexOf(teacher)]![2]

/** Every major has at least three teachers. */
export function teachersOf(majorId: number): Teacher[] {
  // A major that no row names, such as a self-study one, falls back to the teachers without
  // majors.
  const own = teachers.filter((teacher) => taughtBy(teacher).includes(majorId))
  return own.length > 0 ? own : teachers.filter((teacher) => taughtBy(teacher).length === 0)
}

/**
 * Each id in the table must be a known major, or teacherRecord fails on reading its label.
 */
export const majorsOf = (teacher: Teacher) => taughtBy(teacher).map((id) => majorWithId(id)!)

/** A teacher as the lists of teachers show them. */
export const teacherRecord = (teacher: Teacher) => ({
  ...teacher,
  majorList: majorsOf(teacher)
    .slice(0, 3)
    .map(({ label }) => ({ majorName: label })),
})
