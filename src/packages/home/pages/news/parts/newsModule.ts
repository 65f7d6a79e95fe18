/*
 * Serves the organisation's news as a list of five rows a page, taking the rows from the `data`
 * field nested inside the answer's own `data`.
 */
import { usePagedList } from '@/request/load/usePagedList'
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { rowsOf } from '@/request/load/rowsOf'
import type { NewsItem } from '@/domain/news/types'

const getOrgNews = memberCall<{ data?: NewsItem[] }>('/consume2/member/getOrgNews')

export const newsModule = definePageModule('newsModule', () => ({
  list: usePagedList<NewsItem>(
    ({ num, size }) =>
      rowsOf(getOrgNews({ pageNum: num, pageSize: size }, silent), ({ data }) => data?.data),
    { size: 5 },
  ),
}))
