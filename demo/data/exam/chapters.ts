import { subjectWithId } from './subjects'

/**
 * A chapter, one of its sections, or a point of a section. Its id is the subject's with one more
 * digit for each level: 1101200 is the second chapter of subject 1101, and 1101231 the first point
 * of that chapter's third section.
 */
export interface Chapter {
  id: number
  knowledgeName: string
  subjectId: number
  children: Chapter[]
}

const outline = [
  ['概述', '基本概念', '分类与特点', '发展与现状'],
  ['基本原理', '核心理论', '主要方法', '影响因素'],
  ['规范与要求', '法规标准', '工作流程', '记录与档案'],
  ['综合应用', '典型案例', '常见问题处理', '综合分析'],
] as const
const ordinals = '一二三四'
const points = ['识记要点', '理解与运用']

const made = new Map<number, Chapter[]>()

/** The three levels of a subject. Empty if the subject does not exist. */
export function chaptersOf(id: unknown): Chapter[] {
  const subject = subjectWithId(id)
  if (!subject) return []
  const { value: subjectId, label } = subject
  const node = (place: number, knowledgeName: string, children: Chapter[] = []) => ({
    id: subjectId * 1000 + place,
    knowledgeName,
    subjectId,
    children,
  })
  const section = (place: number, ordinal: string, name: string) =>
    node(
      place,
      `第${ordinal}节 ${name}`,
      points.map((point, index) => node(place + index + 1, `${name}：${point}`)),
    )

  if (!made.has(subjectId))
    made.set(
      subjectId,
      outline.map(([name, ...sections], chapter) =>
        node(
          (chapter + 1) * 100,
          `第${ordinals[chapter]}章 ${chapter === 0 ? label : ''}${name}`,
          sections.map((title, index) =>
            section((chapter + 1) * 100 + (index + 1) * 10, ordinals[index]!, title),
          ),
        ),
      ),
    )
  return made.get(subjectId)!
}

const withAllBelow = (chapters: Chapter[]): Chapter[] =>
  chapters.flatMap((chapter) => [chapter, ...withAllBelow(chapter.children)])

/** Finds chapters, sections and points. */
export const chapterWithId = (id: unknown) =>
  withAllBelow(chaptersOf(Math.floor(Number(id) / 1000))).find((chapter) => chapter.id == id)

/** The lowest level, to which the questions belong. */
export const pointsOf = (chapters: Chapter[]) =>
  withAllBelow(chapters).filter(({ children }) => children.length === 0)
