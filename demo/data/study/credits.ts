/*
 * Lists the study hours of a member for one year, optionally of one type. The years are stored as
 * distances from the current one and worked out on each call.
 */
import { thisYear } from '../../dates'

type Credit = [
  yearsAgo: number,
  zjType: '1' | '2',
  classHours: number,
  courseName: string,
  majorName: string,
]

const credited: Credit[] = [
  [0, '1', 30, '建筑消防设施检测与维护保养实务', '消防工程'],
  [0, '1', 24, '火灾自动报警系统新规范解读与典型案例分析', '消防工程'],
  [0, '2', 18, '数字经济与专业技术人员能力提升', '公需科目'],
  [0, '2', 12, '职业道德与诚信建设', ''],
  [1, '1', 60, '消防安全管理与应急处置', '消防工程'],
  [1, '2', 30, '绿色低碳与高质量发展', '公需科目'],
]

/** These members got study hours, this year and last year. */
const withCredits = [1001, 1003]

/**
 * Without a year the result is empty, since NaN equals nothing. Without a type both types stay.
 * Other members get an empty list.
 */
export const creditsOf = (userId: number, year?: string, courseType?: string) =>
  (withCredits.includes(userId) ? credited : [])
    .map(([yearsAgo, zjType, classHours, courseName, majorName]) => ({
      year: thisYear() - yearsAgo,
      zjType,
      classHours,
      courseName,
      majorName,
    }))
    .filter(
      (credit) => credit.year === Number(year) && (!courseType || credit.zjType === courseType),
    )
