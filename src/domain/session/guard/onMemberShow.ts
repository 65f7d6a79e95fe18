import { onPageShow } from '@/platform/pages'
import { useRootStore } from '@/store'

/**
 * Loads the content of a page inside `SignedInOnly`, whenever the page appears and a member is
 * signed in. With `once`, it loads only once for each member, but again after a load that returned
 * false, as a failed `loadable` does.
 */
export function onMemberShow(load: () => unknown, { once = false } = {}) {
  const store = useRootStore()
  let loadedFor: unknown
  onPageShow(async () => {
    if (!store.isLogin || (once && loadedFor == store.uid)) return
    loadedFor = store.uid
    if ((await load()) === false) loadedFor = undefined
  })
}
