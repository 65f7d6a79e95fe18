/*
 * Lists a promoter's people with their totals, and narrows or sorts the list. Changes of keyword,
 * grade or order go through search, which updates the shared filter and then restarts the list,
 * whose requests read that filter.
 */
import { reactive, ref } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import { spreadPeoCount, spreadPeople } from '@/domain/promoter/calls'
import type { PeopleFilter, SortKey } from '@/domain/promoter/types'
import { onMemberShow } from '@/domain/session/guard/onMemberShow'
import { shopPages } from '@/request/shop/callShop'
import { definePageModule } from '@/platform/pages'
import { loadable } from '@/request/load/loadable'
import { sortingAfterTap } from './sorting'

export const peopleModule = definePageModule('peopleModule', () => {
  const peopleData = loadable(spreadPeoCount, { initial: {}, isEmpty: () => false, tells: false })
  /** The text in the field. The list keeps the keyword of its last search. */
  const keyword = ref('')
  const filter = reactive<PeopleFilter>({ keyword: '', grade: 0, sortKey: '', isAsc: '' })
  const recordList = usePagedList(
    shopPages((paging) => {
      // Totals that failed are requested again along with the next page of the list, which does
      // not wait for them.
      if (peopleData.state === 'failed') void peopleData.load()
      return spreadPeople({ ...paging, ...filter })
    }),
    { size: 20, immediate: false },
  )
  onMemberShow(() => Promise.all([peopleData.load(), recordList.refresh()]))

  function search(change?: Partial<PeopleFilter>) {
    // The change comes last, so it wins over the keyword. What it leaves out, such as the grade,
    // stays.
    Object.assign(filter, { keyword: keyword.value }, change)
    return recordList.restart({ clear: true })
  }
  function showGrade(grade: number) {
    keyword.value = ''
    // Without a direction, the next tap on any sort control starts at DESC.
    return search({ grade, isAsc: '' })
  }
  const sortBy = (key: SortKey) => search(sortingAfterTap(filter, key))

  return { peopleData, keyword, filter, recordList, search, showGrade, sortBy }
})
