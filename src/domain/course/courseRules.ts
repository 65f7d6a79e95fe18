import type { CourseInfo } from './courseInfo'
import type { CourseRow, LectureRow } from './types'
import type { OrgInfo } from '@/store/types'

/** Whether a course is given away or costs nothing. With an unknown price it is not free. */
export const isFree = ({ isFreeGet, salePrice }: Pick<CourseRow, 'isFreeGet' | 'salePrice'>) =>
  isFreeGet == 1 || (isGiven(salePrice) && Number(salePrice) === 0)

/** The former price, if the school wants to show it. */
export const listPrice = (
  { primaryPrice }: Pick<CourseRow, 'primaryPrice'>,
  { isShowPrimaryPrice }: OrgInfo,
) => (String(isShowPrimaryPrice) === '0' && isGiven(primaryPrice) ? primaryPrice : undefined)

/** Whether the member who asked for the course owns it. */
export const ownsCourse = (course?: Pick<CourseInfo, 'useStatus'> | null) => course?.useStatus == 2

export const asOwned = (course: CourseInfo): CourseInfo => ({ ...course, useStatus: 2 })

/** A package is a course that contains others. */
export const isPackage = (course?: Pick<CourseInfo, 'courseType'>) => course?.courseType == 5

/** Empty for a course without a length, which some schools send as "0" or "0.0". */
export const lengthText = ({ hours }: Pick<CourseRow, 'hours'>) =>
  hours && Number(hours) !== 0 ? `${Number(hours) || hours}小时` : ''

/** A lecture held in a classroom. Some also have videos. */
export const isLecture = (course: Pick<CourseInfo, 'courseType'>) => course.courseType == 6

export const courseTags = ({ className, hours }: Pick<CourseRow, 'className' | 'hours'>) =>
  [className, lengthText({ hours }) || '1小时'].filter((tag) => !!tag) as string[]

export const teacherNames = ({ teachers }: Pick<CourseRow, 'teachers'>) =>
  (teachers ?? []).map(({ teacherName }) => teacherName).join(' ')

export const serviceText = ({ services }: Pick<CourseInfo, 'services'>) =>
  (services ?? []).map(({ title }) => title).join(' · ')

export const lectureDate = ({ classdateText, courseFacesale }: LectureRow) =>
  classdateText || courseFacesale?.classdateText || ''

const isGiven = (price: unknown) => price !== undefined && price !== null && price !== ''
