import { onPageShow } from '@/platform/pages'
import { useRootStore } from '@/store'

/**
 * Loads for a page inside `SignedInOnly`: whenever it appears with a member signed in. With `once`,
 * only until a load for this member has not ended with false, as that of a failed `loadable` does.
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
