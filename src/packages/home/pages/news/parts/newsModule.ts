import { usePagedList } from '@/components/list/usePagedList'
import { definePageModule } from '@/platform/pages'
import { memberCall, quiet } from '@/request/calls'
import type { NewsItem } from '@/domain/news/types'

const getOrgNews = memberCall<{ data?: NewsItem[] }>('/consume2/member/getOrgNews')

export const newsModule = definePageModule('newsModule', () => ({
  list: usePagedList<NewsItem>(
    async ({ num, size }) => {
      const asked = { pageNum: num, pageSize: size }
      const { code, data } = await getOrgNews(asked, quiet)
      return code === 200 ? (data?.data ?? []) : undefined
    },
    { size: 5 },
  ),
}))
