import { usePagedList } from '@/components/list/usePagedList'
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/calls'
import { rowsOf } from '@/request/rowsOf'
import type { NewsItem } from '@/domain/news/types'

const getOrgNews = memberCall<{ data?: NewsItem[] }>('/consume2/member/getOrgNews')

export const newsModule = definePageModule('newsModule', () => ({
  list: usePagedList<NewsItem>(
    ({ num, size }) =>
      rowsOf(getOrgNews({ pageNum: num, pageSize: size }, silent), ({ data }) => data?.data),
    { size: 5 },
  ),
}))
