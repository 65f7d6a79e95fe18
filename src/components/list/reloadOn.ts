import { onScopeDispose } from 'vue'
import { useAppEvent } from '@/platform/events'
import { topPage, usePage } from '@/platform/pages'
import { debounce } from '@/util/debounce'

/**
 * For a page that shows progress: the last answers, a lesson's last record, or that a notice was read
 * may reach the service after the learner has come back to it. A covered page loads at its return anyway.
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
