/*
 * Lists the member's system notices and opens one of them. `toDetail` passes the body and the
 * files through the storage and the short fields through the address, and it writes the storage
 * before it navigates, so that the next page can find them.
 */
import { usePagedList } from '@/request/load/usePagedList'
import type { SystemNotice } from '@/domain/notice/types'
import { definePageModule, navigateTo, pagePath } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { memberCall, silent } from '@/request/school/calls'
import { rowsOf } from '@/request/load/rowsOf'
import { useRootStore } from '@/store'

const loadData = memberCall<{ data?: SystemNotice[] }>('/api-pro/school/member/getSystemNotice')

export const messageModule = definePageModule('messageModule', () => {
  const store = useRootStore()
  return {
    list: usePagedList<SystemNotice>(
      ({ num }) =>
        rowsOf(loadData({ userId: store.uid, pageNum: num }, silent), ({ data }) => data?.data),
      { size: 5 },
    ),
  }
})

/** The body is too long for an address, so the storage passes it on. */
export function toDetail({ id, noticeTitle, sendTime, noticeContent, noticeFiles }: SystemNotice) {
  // The key is the same for every notice, so opening another one overwrites the body of the one
  // before.
  setStorage('news-detail', noticeContent)
  // Agreed for this client. Nothing here reads it.
  setStorage('noticeFiles', noticeFiles)
  const query = { title: noticeTitle, time: sendTime, msgFlag: 1, msgId: id }
  return navigateTo(pagePath('/packages/me/pages/messageDetail/messageDetail', query))
}
