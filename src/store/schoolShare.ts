import { onShare } from '@/platform/pages'
import { useRootStore } from '.'

/** Lets the learner share the page with the school's own title and picture. */
export function offerSchoolShare() {
  const store = useRootStore()
  onShare(() => ({ ...store.share }))
}

/** The same for a tab, with the school in the link. */
export function offerTabShare() {
  const store = useRootStore()
  onShare(() => ({ ...store.share, query: `orgDeptId=${store.orgDeptId}` }))
}
