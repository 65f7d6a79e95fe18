import { watch } from 'vue'
import { onPageShow, topPage, usePage } from '@/platform/pages'
import { useRootStore } from '@/store'

/**
 * Loads whenever the page appears, and when the major changes under it: on a first start the
 * school names one only after the page is there.
 */
export function followMajor(load: () => unknown) {
  const store = useRootStore()
  const page = usePage()
  onPageShow(load)
  watch(
    () => store.curMajorId,
    () => topPage() === page && load(),
  )
}
