/*
 * Keeps a goods list in step with its filters. Each request copies `where` at the time it is made,
 * so a change only has to go through `narrow`, which updates the filters and starts the list
 * again.
 */
import { reactive, ref } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import { shopPages } from '@/request/shop/callShop'
import { getProductslist, type GoodsQuery } from '@/domain/shop/product/calls'
import { definePageModule } from '@/platform/pages'
import { given } from '@/util/given'

/**
 * Repeated taps on one key go from unsorted to ascending, to descending, and back to unsorted.
 */
const nextOrder = { '': 'asc', asc: 'desc', desc: '' } as const
type Where = Required<Omit<GoodsQuery, 'type' | 'page' | 'limit'>>

export const goodsListModule = definePageModule('goodsListModule', (page) => {
  const { cid, title, searchValue = '' } = page.query
  const where = reactive<Where>({
    keyword: searchValue,
    priceOrder: '',
    salesOrder: '',
    news: 0,
    cid: Number(cid) || 0,
  })
  const list = usePagedList(
    shopPages((paging) => getProductslist({ ...where, ...paging })),
    { size: 20 },
  )

  function narrow(change: Partial<Where>) {
    // Change the filters before the restart, or its first request would still carry the old ones.
    Object.assign(where, change)
    page.scroller?.scrollTo({ top: 0 })
    void list.restart({ clear: true })
  }

  return {
    title: given(title),
    where,
    list,
    hasLargePictures: ref(true),
    searchSubmit: (keyword: string) => narrow({ keyword }),
    /** Sorting by one key ends the sorting by the other. */
    sortBy: (key: 'priceOrder' | 'salesOrder') =>
      narrow({ priceOrder: '', salesOrder: '', [key]: nextOrder[where[key]] }),
    // Goes out as 1 or 0, not as a boolean.
    toggleNews: () => narrow({ news: where.news ? 0 : 1 }),
  }
})
