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
    // Never empty: even a type without other questions has the one that shows.
    isEmpty: () => false,
  })
  const loadData = () => Promise.all([info.load(), ofType.load()])

  return {
    info,
    ofType,
    /**
     * Leaves out the question that shows, not the one that was tapped: if that failed to load, the
     * learner can tap it again.
     */
    list: computed(() => {
      const shown = info.content?.helpId ?? asked.helpId
      return ofType.content.filter(({ helpId }) => helpId != shown)
    }),
    loadData,

    /**
     * Shows another question on the same page, so that the back key does not lead through all of
     * them.
     */
    async orther({ helpId, helpTypeId = asked.helpTypeId }: HelpQuestion) {
      asked = { helpId, helpTypeId }
      const [isShown] = await loadData()
      if (isShown) page.scroller?.scrollTo(0, 0)
    },
  }
})
