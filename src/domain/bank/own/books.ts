import type { AnsweringQuery } from '@/domain/answering/answeringPath'
import { questionKinds } from '@/domain/answering/questionKinds'
import type { Id } from '@/store/types'

export interface MyQuestionRow {
  questionId: Id
  /** As HTML. */
  titleContent?: string | null
  questionType?: Id | null
  createTime?: string | null
  /**
   * The percentage of all learners who got it wrong, and how often this one did. The service spells
   * both this way.
   */
  worngRate?: Id | null
  worngNum?: Id | null
}

export interface KnowledgeStatRow {
  /** The error book identifies a chapter by the first, the favourites by the second. */
  knowledgeId?: Id
  id?: Id
  knowledgeName: string
  subjectName?: string | null
  num: number
  child?: KnowledgeStatRow[] | null
  /**
   * Whether the learner has unfolded it. Stored here, because a long list removes rows that are far
   * from the screen.
   */
  isOpen?: boolean
}

/** The differences between the error book and the favourites. */
export interface Book {
  type: 'error' | 'star'
  title: string
  latestTab: string
  /** The labels before the number of questions in a chapter and in a sub-chapter. */
  chapterCount: string
  sectionCount: string
  redo: string
  emptySection: string
  nameOf(chapter: KnowledgeStatRow, subjectId: Id | null): string
  sectionQuery(
    section: KnowledgeStatRow,
    subjectId: Id,
    lookAnalysis?: 'true',
  ): Omit<AnsweringQuery, 'examType'>
}

export const errorBook: Book = {
  type: 'error',
  title: '错题练习',
  latestTab: '最新错题',
  chapterCount: '错题：',
  sectionCount: '错题：',
  redo: '重做',
  emptySection: '该章节没有错题',
  nameOf: ({ knowledgeName, subjectName }, subjectId) =>
    subjectId || !subjectName ? knowledgeName : `<<${subjectName}>>${knowledgeName ?? ''}`,
  sectionQuery: ({ knowledgeId }, subjectId, lookAnalysis) => ({
    knowledgeId,
    lookAnalysis,
    subjectId,
  }),
}

export const favourites: Book = {
  type: 'star',
  title: '收藏试题',
  latestTab: '最新收藏',
  chapterCount: '收藏：',
  sectionCount: '收藏:',
  redo: '继续',
  emptySection: '该章节没有收藏',
  nameOf: ({ knowledgeName }) => knowledgeName,
  sectionQuery: ({ id }, subjectId, lookAnalysis) => ({ subjectId, knowledgeId: id, lookAnalysis }),
}

/** The question types by number, with 0 for all. The two books only use the first five. */
export const typeArrList = ['全部', ...[1, 2, 3, 4, 5].map((type) => questionKinds[type]!.name)]
