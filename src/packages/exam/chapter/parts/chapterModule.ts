/*
 * Sets up a chapter page's state in order of dependence: the subject first, the filter from it,
 * then the tree from both.
 */
import { knowledgeTree } from '@/domain/bank/chapters/knowledgeTree'
import { listFilter } from '@/domain/bank/list/listFilter'
import { ownSubject } from '@/domain/bank/list/ownSubject'
import { definePageModule } from '@/platform/pages'

export const chapterModule = definePageModule('chapterModule', () => {
  const subject = ownSubject({ isNeeded: () => true })
  const filter = listFilter(subject)
  return { subject, filter, tree: knowledgeTree(subject, filter) }
})
