/*
 * Backs a page with two views of past questions, a paper list and a chapter tree, which share one
 * `subject` and one `filter`. `changeTab` therefore resets the year and sorts out the subject each
 * time the view changes.
 */
import { computed, ref } from 'vue'
import { knowledgeTree } from '@/domain/bank/chapters/knowledgeTree'
import { everyYear, listFilter } from '@/domain/bank/list/listFilter'
import { ownSubject } from '@/domain/bank/list/ownSubject'
import { paperList } from '@/domain/bank/papers/paperList'
import { definePageModule } from '@/platform/pages'

const pastPapers = 3

export const historyModule = definePageModule('historyModule', (page) => {
  const tabIndex = ref(0)
  const isChapter = computed(() => tabIndex.value === 1)
  const subject = ownSubject({ isNeeded: () => isChapter.value })
  const filter = listFilter(subject)

  return {
    tabIndex,
    isChapter,
    subject,
    filter,
    papers: paperList(pastPapers, subject, filter),
    tree: knowledgeTree(subject, filter, { isReal: true }),

    changeTab(index: number) {
      if (index === tabIndex.value) return
      tabIndex.value = index
      filter.year = everyYear
      page.scroller?.scrollTo(0, 0)
      // `isChapter` already speaks for the new tab here, because `tabIndex` was set above.
      // Entering tab 1 without a subject runs both lines, first clearing and then asking for a
      // choice; entering it with one keeps that subject.
      if (!isChapter.value || !subject.id) subject.clear()
      if (isChapter.value && !subject.id) void subject.choose()
    },
  }
})
