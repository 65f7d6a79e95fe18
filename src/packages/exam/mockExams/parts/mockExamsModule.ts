/*
 * Sets up a list of papers of one of two types. A `type` of '4' in the address gives type 4 with
 * its own title, and anything else, even none, gives type 2.
 */
import { listFilter } from '@/domain/bank/list/listFilter'
import { ownSubject } from '@/domain/bank/list/ownSubject'
import { paperList } from '@/domain/bank/papers/paperList'
import { definePageModule } from '@/platform/pages'

export const mockExamsModule = definePageModule('mockExamsModule', ({ query }) => {
  const [paperType, title] = query.type === '4' ? [4, '考前押题'] : [2, '模拟考试']
  const subject = ownSubject()
  const filter = listFilter(subject)
  return { title, subject, filter, papers: paperList(paperType, subject, filter) }
})
