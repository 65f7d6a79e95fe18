import type { CourseInfo } from '../../../src/domain/course/courseInfo'
import { documentLink } from './handouts'

/** A course that is sold by region adds a sentence and a handout about the exam there. */
export function inRegion(info: CourseInfo, regionId: unknown): CourseInfo {
  const region = info.regionList?.find(({ id }) => id == regionId)
  if (!region) return info
  const name = `${region.name}考区报考须知.pdf`
  return {
    ...info,
    courseDetail: `<p>本班按${region.name}考区的大纲和教材讲授。</p>${info.courseDetail}`,
    files: [{ name, link: documentLink(name) }, ...(info.files ?? [])],
  }
}
