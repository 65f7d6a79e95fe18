import { watch } from 'vue'
import { closePage, openAnew, topPage, type OpenPage } from '@/platform/pages'
import { useRootStore } from '@/store'

/**
 * What was typed, chosen and loaded on a page belongs to who did it, and the next member finds none
 * of it. A guest's page stays theirs when they sign in, and so does the page on which they do.
 */
export function followMember(page: OpenPage) {
  const store = useRootStore()
  let owner = store.uid
  watch(
    () => store.uid,
    (member) => {
      if (!member) return
      const isOfAnother = owner && owner != member
      owner = member
      if (!isOfAnother || page.definition.tab || page === topPage()) return
      void (page.definition.endsWithMember ? closePage : openAnew)(page)
    },
  )
}
