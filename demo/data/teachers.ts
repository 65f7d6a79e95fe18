import { ordinaryMajors } from './majors'
import { picture } from './pictures'

export interface Teacher {
  teacherId: number
  teacherName: string
  teacherIcon: string
  teacherDesc: string
  tag: string
}

const table: [name: string, tag: string, description: string][] = [
  ['周敏', '金牌讲师', '注册消防工程师，十二年一线教学经验，擅长把规范条文讲成看得见的场景。'],
  ['何川', '实操导师', '实操考评员，擅长设备讲解，带过的学员超过三千人。'],
  ['林晓', '', '考点归纳专家，每次课后都有一页纸总结。'],
  ['沈若兰', '人气讲师', '三甲医院健康管理中心出身，案例讲得细，作业批得快。'],
  ['陆一鸣', '', '长期参与题库编写，对命题思路有独到理解。'],
  ['顾清和', '', ''],
  ['谢知秋', '督学名师', '从报名到领证一路跟进，按周排好学习计划，不让一个人掉队。'],
]

export const teachers = table.map(([teacherName, tag, teacherDesc], index): Teacher => ({
  teacherId: 301 + index,
  teacherName,
  tag,
  teacherDesc,
  // One has sent no photo.
  teacherIcon: index === 4 ? '' : picture('teacher', { seed: index }),
}))

/** Each major has most of the teachers, and begins with another one. */
export function teachersOf(majorId: number): Teacher[] {
  const first = (majorId + 3) % teachers.length
  return [...teachers.slice(first), ...teachers.slice(0, first)].slice(0, 5)
}

export const majorsOf = (teacher: Teacher) =>
  ordinaryMajors.filter(
    ({ value, children }) => children.length > 0 && teachersOf(value).includes(teacher),
  )

/** A teacher as the lists of teachers show one. */
export const teacherRecord = (teacher: Teacher) => ({
  ...teacher,
  majorList: majorsOf(teacher)
    .slice(0, 3)
    .map(({ label }) => ({ majorName: label })),
})
