import { reactive, ref } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import { shopPages } from '@/request/shop/callShop'
import { getProductslist } from '@/domain/shop/product/calls'
import { definePageModule } from '@/platform/pages'
import { given } from '@/util/given'

const nextOrder = { '': 'asc', asc: 'desc', desc: '' } as const
type Order = keyof typeof nextOrder

export const goodsListModule = definePageModule('goodsListModule', (page) => {
  const { cid, title, searchValue = '' } = page.query
  const where = reactive({
    keyword: searchValue,
    priceOrder: '' as Order,
    salesOrder: '' as Order,
    news: 0 as 0 | 1,
    cid: Number(cid) || 0,
  })
  const list = usePagedList(
    shopPages((paging) => getProductslist({ ...where, ...paging })),
    { size: 20 },
  )

  function narrow(change: Partial<typeof where>) {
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
    /** One order puts an end to the other. */
    sortBy: (key: 'priceOrder' | 'salesOrder') =>
      narrow({ priceOrder: '', salesOrder: '', [key]: nextOrder[where[key]] }),
    toggleNews: () => narrow({ news: where.news ? 0 : 1 }),
  }
})
