import { onScopeDispose } from 'vue'
import { useAppEvent } from '@/platform/events'
import { topPage, usePage } from '@/platform/pages'
import { debounce } from '@/util/debounce'

/**
 * For pages that show progress. The last answers or the last record of a lesson may reach the
 * service after the learner has returned to the page. A covered page reloads at its return anyway.
 */
export function reloadOn(
  taken: 'practiceTaken' | 'recordTaken' | 'noticeUpdate',
  load: () => unknown,
) {
  const page = usePage()
  const loadSoon = debounce(() => void (topPage() === page && load()))
  useAppEvent(taken, () => topPage() === page && loadSoon())
  onScopeDispose(loadSoon.cancel)
}
