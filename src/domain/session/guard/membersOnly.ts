import { useRootStore } from '@/store'

/** A step that only a member can take. A guest gets the login page in its place. */
export const membersOnly =
  <Given extends unknown[], Result>(step: (...given: Given) => Result) =>
  (...given: Given): Result | undefined => {
    const store = useRootStore()
    if (store.isLogin) return step(...given)
    store.setLoginModal()
    return undefined
  }
