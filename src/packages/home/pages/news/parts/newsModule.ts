import type { NewsItem } from '@/components/cards/types'
import { usePagedList } from '@/components/list/usePagedList'
import { definePageModule } from '@/platform/pages'
import { own } from '@/request/calls'

const getOrgNews = own<{ data?: NewsItem[] }>('/consume2/member/getOrgNews')

export const newsModule = definePageModule('newsModule', () => ({
  list: usePagedList<NewsItem>(
    async ({ num, size }) => {
      const asked = { pageNum: num, pageSize: size }
      const { code, data } = await getOrgNews(asked, { noLoading: true })
      return code === 200 ? (data?.data ?? []) : undefined
    },
    { size: 5 },
  ),
}))
