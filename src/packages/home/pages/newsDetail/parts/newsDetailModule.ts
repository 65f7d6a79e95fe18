import { emitAppEvent } from '@/platform/events'
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/calls'
import { loadable } from '@/request/loadable'
import type { NewsItem } from '@/domain/news/types'

const readNews = memberCall('/api-pro/school/org/news/read')
const readNotice = memberCall('/api-pro/school/member/readNotice')
const getNews = memberCall<NewsItem>('/api-pro/school/org/news/getNews')

export const newsDetailModule = definePageModule('newsDetailModule', ({ query }) => {
  const { newsId, modelId, msgFlag, msgId } = query

  return {
    newsInfo: loadable(() => getNews({ newsId, modelId }, silent), {
      isEmpty: (news) => !news?.remark,
    }),

    /** An article counts its readers, a notice is ticked off. A chapter of a course does neither. */
    async markRead() {
      if (newsId) await readNews({ newsId }, silent)
      else if (msgFlag) {
        await readNotice({ id: msgId }, silent)
        emitAppEvent('noticeUpdate')
      }
    },
  }
})
