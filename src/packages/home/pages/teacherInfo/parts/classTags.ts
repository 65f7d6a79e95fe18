import type { TeacherCourse } from './teacherInfoModule'

/** The name of the class and the length of its videos. */
export const classTags = ({ className, totalTimes }: TeacherCourse) =>
  [className, totalTimes && `${(Number(totalTimes) / 3600).toFixed(1)}小时`].filter(
    (tag) => !!tag,
  ) as string[]
