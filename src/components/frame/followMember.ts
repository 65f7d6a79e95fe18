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
  let owner: unknown = page.owner

  /** Whether another member is signed in than before. */
  function isOfAnother(member: unknown) {
    if (!member) return false
    const before = owner
    owner = member
    return Boolean(before) && before != member
  }

  const hasLeft = Boolean(owner) && !store.uid
  const isClosed = (hasLeft || isOfAnother(store.uid)) && endsWithMember
  watch(
    () => store.uid,
    (member) => {
      if (!isOfAnother(member)) return
      declineModal()
      if (tab || isSignInPage(page.route)) return
      void (endsWithMember ? closePage : openAnew)(page)
    },
  )
  return isClosed
}
