import type { TeacherCourse } from './teacherInfoModule'

/** Name of the class, and how long its videos run. */
export const classTags = ({ className, totalTimes }: TeacherCourse) =>
  [className, totalTimes && `${(Number(totalTimes) / 3600).toFixed(1)}小时`].filter(
    (tag) => !!tag,
  ) as string[]
