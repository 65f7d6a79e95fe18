import { computed } from 'vue'
import { getHelpTypes, questionsOf, selectByHelpId, type HelpQuestion } from '@/domain/help/help'
import { definePageModule } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'

export const helpDetailModule = definePageModule('helpDetailModule', (page) => {
  let asked: Partial<HelpQuestion> = page.query
  const info = loadable(() => selectByHelpId({ helpId: asked.helpId }, silent))
  const ofType = loadable(getHelpTypes, {
    initial: [],
    read: ({ data }) => questionsOf(data, asked.helpTypeId),
    // Also a type that holds none but the question that shows has no others.
    isEmpty: () => false,
  })
  const loadData = () => Promise.all([info.load(), ofType.load()])

  return {
    info,
    ofType,
    /** Goes by the question that shows: one that could not be fetched can be tapped again. */
    list: computed(() => {
      const shown = info.content?.helpId ?? asked.helpId
      return ofType.content.filter(({ helpId }) => helpId != shown)
    }),
    loadData,

    /** Shows another question in place, so that back does not lead through all that were read. */
    async orther({ helpId, helpTypeId = asked.helpTypeId }: HelpQuestion) {
      asked = { helpId, helpTypeId }
      const [isShown] = await loadData()
      if (isShown) page.scroller?.scrollTo(0, 0)
    },
  }
})
