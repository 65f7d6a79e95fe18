import { emitAppEvent } from '@/platform/events'
import { definePageModule } from '@/platform/pages'
import { memberCall } from '@/request/calls'
import { loadable } from '@/request/heldAnswer'
import type { NewsItem } from '@/domain/news/types'

const readNews = memberCall('/api-pro/school/org/news/read')
const readNotice = memberCall('/api-pro/school/member/readNotice')
const getNews = memberCall<NewsItem>('/api-pro/school/org/news/getNews')

/** Nothing on the page tells of these calls but the page itself. */
const silent = { noLoading: true, noToast: true }

export const newsDetailModule = definePageModule('newsDetailModule', ({ query }) => {
  const { newsId, modelId, msgFlag, msgId } = query
  const news = loadable<Partial<NewsItem>>({})

  return {
    newsInfo: news.content,
    outcome: news.outcome,

    /** An article counts its readers, a notice is ticked off. A chapter of a course does neither. */
    async markRead() {
      if (newsId) await readNews({ newsId }, silent)
      else if (msgFlag) {
        await readNotice({ id: msgId }, silent)
        emitAppEvent('noticeUpdate')
      }
    },

    getNews() {
      news.outcome.value = 'waiting'
      return news.load(getNews({ newsId, modelId }, silent))
    },
  }
})
