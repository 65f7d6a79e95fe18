import { emitAppEvent } from '@/platform/events'
import type { Query } from '@/platform/pages'
import { memberCall, memberDeed, silent } from '@/request/school/calls'

const addReadNumber = memberDeed('/api-pro/school/org/news/read')
const addReadMsg = memberCall('/api-pro/school/member/readNotice')

/**
 * For the pages that show an article or a notice, as their query says: an article counts its
 * readers, a notice is ticked off. Anything else does neither.
 */
export async function markRead({ newsId, msgFlag, msgId }: Query) {
  if (newsId) await addReadNumber({ newsId }, silent)
  else if (msgFlag) {
    await addReadMsg({ id: msgId }, silent)
    emitAppEvent('noticeUpdate')
  }
}
