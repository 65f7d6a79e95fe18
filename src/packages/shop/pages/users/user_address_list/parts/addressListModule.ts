/*
 * Serves a member's list of shop addresses, where one can be made the default, deleted, edited or
 * picked for a checkout. The actions share one paged list: a successful call changes its rows at
 * once, and a refused or failed one goes to the shared failure handler, which is given the list's
 * refresh. The query decides whether a checkout is waiting, and its order number travels on to the
 * next page.
 */
import { usePagedList } from '@/request/load/usePagedList'
import {
  delAddress,
  getAddressList,
  setAddressDefault,
  type ShopAddress,
} from '@/domain/shop/address/calls'
import { preOrderNoOf } from '@/domain/shop/address/preOrderNo'
import { shopPages } from '@/request/shop/callShop'
import { modal, toast } from '@/platform/feedback'
import { definePageModule, navigateTo, pagePath, redirectTo } from '@/platform/pages'
import { tellAndReload } from '@/request/outcome/tellAndReload'
import { oneAtATime } from '@/util/oneAtATime'

const editPage = '/packages/shop/pages/users/user_address/index'
const checkout = '/packages/shop/pages/users/order_confirm/index'

export const addressListModule = definePageModule('addressListModule', ({ query }) => {
  const preOrderNo = preOrderNoOf(query)
  const list = usePagedList(shopPages(getAddressList), { size: 20 })
  const failed = tellAndReload(list.refresh)

  const makeDefault = oneAtATime().alone(async ({ id }: ShopAddress) =>
    setAddressDefault(id).then(() => {
      // Marks the tapped row and clears the mark on the other loaded rows, so two defaults never
      // show together.
      for (const address of list.rows) address.isDefault = address.id === id
      toast('设置成功', { icon: 'success' })
    }, failed),
  )

  async function remove({ id }: ShopAddress) {
    if (!(await modal({ content: '确定删除该地址', confirmColor: '#f55850' }))) return
    await delAddress(id).then(() => {
      // The row goes before the refresh has answered. A failure of that refresh does not reach
      // `failed`, which handles only the deletion's own.
      list.rows = list.rows.filter((address) => address.id !== id)
      toast('删除成功', { icon: 'success' })
      return list.refresh()
    }, failed)
  }

  return {
    list,
    /** A checkout has opened the list, so a tap picks an address for it. */
    picks: Boolean(preOrderNo),
    makeDefault,
    remove,
    edit: ({ id }: ShopAddress) => navigateTo(pagePath(editPage, { id })),
    // Without a checkout the number is sent as 0.
    addAddress: () => navigateTo(pagePath(editPage, { preOrderNo: preOrderNo ?? 0 })),
    goOrder: oneAtATime().alone(({ id }: ShopAddress) =>
      redirectTo(pagePath(checkout, { is_address: 1, preOrderNo, addressId: id })),
    ),
  }
})
