import { watch } from 'vue'
import { declineModal } from '@/platform/feedback'
import { closePage, openAnew, type OpenPage } from '@/platform/pages'
import { useRootStore } from '@/store'
import { isSignInPage } from '@/store/loginPage'

/**
 * Everything that was typed, chosen or loaded on a page belongs to its member, and the next one
 * must not find it. A guest keeps their page when they sign in, and so does the page on which they
 * do. Returns true for a page that must not be drawn at all, because its address belongs to another
 * member or to one who has signed out.
 */
export function followMember(page: OpenPage) {
  const store = useRootStore()
  const { tab, endsWithMember } = page.definition
  const mustClose = isOfAnother(page.owner, store.uid) && endsWithMember
  /** The last member who was signed in while the page was open, or who left it behind. */
  let owner: unknown = store.uid || page.owner
  watch(
    () => store.uid,
    (member) => {
      if (!member) return
      const before = owner
      owner = member
      if (!isOfAnother(before, member)) return
      declineModal()
      if (tab) return page.scroller?.scrollTo(0, 0)
      if (isSignInPage(page.route)) return
      void (endsWithMember ? closePage : openAnew)(page)
    },
  )
  return mustClose
}

/** A guest's page can be anybody's. */
const isOfAnother = (owner: unknown, member: unknown) => Boolean(owner) && owner != member
