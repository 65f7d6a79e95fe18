import type { Course } from '../courses'
import { isOfKind } from './catalogue'

/** The address of a document that shows its title. The school writes pdf, doc, ppt and txt. */
export const documentLink = (name: string) => `/demo/documents/${encodeURIComponent(name)}`

const kinds = [
  ['精讲讲义', 'pdf'],
  ['课后练习与参考答案', 'doc'],
  ['课堂课件', 'ppt'],
  ['考前必背清单', 'txt'],
] as const

export const handoutsOf = (course: Course) =>
  course.isFree || isOfKind(course, 'task')
    ? []
    : kinds.map(([kind, ending]) => {
        const name = `${course.subjectName || course.majorName}${kind}.${ending}`
        return { name, link: documentLink(name) }
      })
