import { watch, type WatchSource } from 'vue'
import { onPageShow, topPage, usePage } from '@/platform/pages'
import { useRootStore } from '@/store'

/**
 * Loads whenever the page appears, and when the major changes while it is open: on a first start,
 * the school sets one only after the page has opened. `others` are further sources that the load
 * depends on.
 */
export function followMajor(load: () => unknown, ...others: WatchSource[]) {
  const store = useRootStore()
  const page = usePage()
  onPageShow(load)
  watch([() => store.curMajorId, ...others], () => topPage() === page && load())
}
