import { watch, type WatchSource } from 'vue'
import { onPageShow, topPage, usePage } from '@/platform/pages'
import { useRootStore } from '@/store'

/**
 * Loads whenever the page appears, and when the major or its subject changes while it is open: on a
 * first start, the school sets a major only after the page has opened, and later it may drop a
 * subject. `others` are further sources that the load depends on.
 */
export function followMajor(load: () => unknown, ...others: WatchSource[]) {
  const store = useRootStore()
  const page = usePage()
  onPageShow(load)
  const choice = [() => store.curMajorId, () => store.curSubject.value]
  watch([...choice, ...others], () => topPage() === page && load())
}
