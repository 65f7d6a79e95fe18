/*
 * Loads the one news item that the `newsId` and `modelId` of the page's query name.
 */
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import type { NewsItem } from '@/domain/news/types'

const getNews = memberCall<NewsItem>('/api-pro/school/org/news/getNews')

export const newsDetailModule = definePageModule('newsDetailModule', ({ query }) => {
  const { newsId, modelId } = query

  return {
    newsInfo: loadable(() => getNews({ newsId, modelId }, silent), {
      // An item without a `remark` counts as empty, even if its other fields arrived.
      isEmpty: (news) => !news?.remark,
    }),
  }
})
