import type { NewsItem } from '@/components/cards/types'
import { emitAppEvent } from '@/platform/events'
import { definePageModule } from '@/platform/pages'
import { own } from '@/request/calls'
import { filled } from '@/request/filled'

const readNews = own('/api-pro/school/org/news/read')
const readNotice = own('/api-pro/school/member/readNotice')
const getNews = own<NewsItem>('/api-pro/school/org/news/getNews')

/** Nothing on the page tells of these calls but the page itself. */
const quiet = { noLoading: true, noToast: true }

export const newsDetailModule = definePageModule('newsDetailModule', ({ query }) => {
  const { newsId, modelId, msgFlag, msgId } = query
  const [newsInfo, fillNews, , outcome] = filled<Partial<NewsItem>>({})

  return {
    newsInfo,
    outcome,

    /** An article counts its readers, a notice is ticked off. A chapter of a course does neither. */
    async markRead() {
      if (newsId) await readNews({ newsId }, quiet)
      else if (msgFlag) {
        await readNotice({ id: msgId }, quiet)
        emitAppEvent('noticeUpdate')
      }
    },

    getNews() {
      outcome.value = 'waiting'
      return fillNews(getNews({ newsId, modelId }, quiet), ({ data }) => data ?? {})
    },
  }
})
