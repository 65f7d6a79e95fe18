import { watch } from 'vue'
import { declineModal } from '@/platform/feedback'
import { closePage, openAnew, type OpenPage } from '@/platform/pages'
import { useRootStore } from '@/store'
import { isSignInPage } from '@/store/loginPage'

/**
 * What was typed, chosen and loaded on a page belongs to who did it, and the next member finds none
 * of it. A guest's page stays theirs when they sign in, and so does the page on which they do. True
 * for a page that is not to be drawn at all: the browser has kept an address that names another member,
 * or one who has signed out.
 */
export function followMember(page: OpenPage) {
  const store = useRootStore()
  const { tab, endsWithMember } = page.definition
  let owner: unknown = page.owner

  /** Whether somebody else than before is here. */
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
