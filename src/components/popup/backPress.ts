import { onScopeDispose, watch, type Ref } from 'vue'
import { onBackPress, usePage } from '@/platform/pages'
import { catchBackKey } from '@/platform/pages/spareEntry'

/** Open popups. The uppermost one is last. */
const open: Ref<boolean>[] = []

/** Lets the phone's back button close an open popup instead of leaving its page. */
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
