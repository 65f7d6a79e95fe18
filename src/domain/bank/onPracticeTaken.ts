import { onScopeDispose } from 'vue'
import { useAppEvent } from '@/platform/events'
import { topPage, usePage } from '@/platform/pages'
import { debounce } from '@/util/debounce'

/**
 * For a page that shows progress: the last answers may reach the service after the learner has come
 * back to it. A covered page loads at its return anyway.
 */
export function onPracticeTaken(load: () => unknown) {
  const page = usePage()
  const loadSoon = debounce(() => void (topPage() === page && load()))
  useAppEvent('practiceTaken', () => topPage() === page && loadSoon())
  onScopeDispose(loadSoon.cancel)
}
