import { onShare } from '@/platform/pages'
import { useRootStore } from '.'

/** Sharing the page passes on the school's own title and picture. */
export function offerSchoolShare() {
  const store = useRootStore()
  onShare(() => ({ ...store.share }))
}

/** The same from a tab, with the school in the link. */
export function offerTabShare() {
  const store = useRootStore()
  onShare(() => ({ ...store.share, query: `orgDeptId=${store.orgDeptId}` }))
}
