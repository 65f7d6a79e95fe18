import { watch, type WatchSource } from 'vue'
import { onPageShow, topPage, usePage } from '@/platform/pages'
import { useRootStore } from '@/store'

/**
 * Loads whenever the page appears, and when the major changes under it: on a first start the
 * school names one only after the page is there. What else the load depends on can be given too.
 */
export function followMajor(load: () => unknown, ...others: WatchSource[]) {
  const store = useRootStore()
  const page = usePage()
  onPageShow(load)
  watch([() => store.curMajorId, ...others], () => topPage() === page && load())
}
