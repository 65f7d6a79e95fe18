import { navigateTo } from '@/platform/pages'
import { useRootStore } from '@/store'

/** A step that only members can take. Guests get the login page instead. */
export const membersOnly =
  <Given extends unknown[], Result>(step: (...given: Given) => Result) =>
  (...given: Given): Result | undefined => {
    const store = useRootStore()
    if (store.isLogin) return step(...given)
    store.setLoginModal()
    return undefined
  }

/** Opens a page that only members may see. */
export const openForMembers = membersOnly(navigateTo)
