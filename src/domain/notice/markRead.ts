import { emitAppEvent } from '@/platform/events'
import type { Query } from '@/platform/pages'
import { memberCall, memberDeed, silent } from '@/request/school/calls'

const addReadNumber = memberDeed('/api-pro/school/org/news/read')
const addReadMsg = memberCall('/api-pro/school/member/readNotice')

/**
 * Counts the reader of an article, or marks a notice as read, depending on the page's query. For
 * anything else, it does nothing.
 */
export async function markRead({ newsId, msgFlag, msgId }: Query) {
  if (newsId) await addReadNumber({ newsId }, silent)
  else if (msgFlag) {
    await addReadMsg({ id: msgId }, silent)
    emitAppEvent('noticeUpdate')
  }
}
