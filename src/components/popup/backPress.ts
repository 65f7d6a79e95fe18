import { onScopeDispose, watch, type Ref } from 'vue'
import { onBackPress, usePage } from '@/platform/pages'
import { catchBackKey } from '@/platform/pages/spareEntry'

/** Open popups, the uppermost last. */
const open: Ref<boolean>[] = []

/** The phone's back button closes an open popup and leaves its page where it is. */
export function closeOnBackPress(show: Ref<boolean>, isCloseable = () => true) {
  const remove = () => open.splice(0, open.length, ...open.filter((other) => other !== show))
  watch(show, (shows) => (shows ? open.push(show) : remove()), { immediate: true })
  onScopeDispose(remove)
  catchBackKey(usePage(), () => show.value && isCloseable())

  onBackPress(({ from }) => {
    if (from !== 'backbutton' || open.at(-1) !== show || !isCloseable()) return false
    show.value = false
    return true
  })
}
