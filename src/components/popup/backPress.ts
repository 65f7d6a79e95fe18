import { onScopeDispose, watch, type Ref } from 'vue'
import { onBackPress, usePage, type OpenPage } from '@/platform/pages'
import { catchBackKey } from '@/platform/pages/spareEntry'

/** Open popups with their pages. The uppermost one is last. */
let open: { show: Ref<boolean>; page: OpenPage }[] = []

export const hasOpenPopup = (page: OpenPage) => open.some((one) => one.page === page)

/** Lets the phone's back button close an open popup instead of leaving its page. */
export function closeOnBackPress(show: Ref<boolean>, isCloseable = () => true) {
  const page = usePage()
  const remove = () => (open = open.filter((other) => other.show !== show))
  watch(show, (shows) => (shows ? open.push({ show, page }) : remove()), { immediate: true })
  onScopeDispose(remove)
  catchBackKey(page, () => show.value && isCloseable())

  onBackPress(({ from }) => {
    if (from !== 'backbutton' || open.at(-1)?.show !== show || !isCloseable()) return false
    show.value = false
    return true
  })
}
