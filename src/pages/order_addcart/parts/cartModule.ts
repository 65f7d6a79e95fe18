/*
 * Keeps the cart's lines, the ticks on them and a second paged list of invalid lines, and offers
 * the actions on them. Collecting and deleting take their lines from the selection, which is
 * worked out from `cart.lines`, so a reload of the cart also changes what they act on.
 */
import { watch } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import { shopPages } from '@/request/shop/callShop'
import { cartDel, getCartList, type CartLine } from '@/domain/shop/cart/calls'
import { useCart } from '@/domain/shop/cart/cart'
import { oneLess, stockOf } from '@/domain/shop/cart/cartRules'
import { isSure } from '@/domain/shop/order/orderActions'
import { collectAll } from '@/domain/shop/product/calls'
import { toast } from '@/platform/feedback'
import { definePageModule } from '@/platform/pages'
import { tellAndReload } from '@/request/outcome/tellAndReload'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'
import { useReselection } from './reselection'
import { useSelection } from './selection'

const size = 20

export const cartModule = definePageModule('cartModule', () => {
  const store = useRootStore()
  const cart = useCart(size)
  // Passed as a getter so that the selection follows `cart.lines` when the list is replaced.
  const selection = useSelection(() => cart.lines)
  const invalid = usePagedList(
    shopPages((paging) => getCartList({ ...paging, isValid: false })),
    { size },
  )
  const { alone } = oneAtATime()

  // Sets `isManaging` directly because `manage()` would toggle it.
  function begin() {
    selection.isManaging = false
    selection.reset()
  }

  // Without a login the invalid rows are emptied instead of fetched, so none from an earlier login
  // stay.
  function load() {
    void cart.load()
    if (store.isLogin) void invalid.refresh()
    else invalid.rows = []
  }

  function step(line: CartLine, increase: boolean) {
    const quantity = cart.quantityOf(line)
    const next = increase ? Math.min(quantity + 1, stockOf(line)) : oneLess(line, quantity)
    // With 5 in stock and 5 in the cart, a step up gives min(6, 5) = 5. With a stock of 0 it gives
    // 0, and nothing is set.
    if (next >= 1) void cart.setQuantity(line, next)
  }

  const withSelected = (act: (lines: CartLine[]) => Promise<unknown>) =>
    alone(async () => (selection.selected.length ? act(selection.selected) : toast('请选择产品')))

  const subCollect = withSelected((lines) =>
    collectAll(lines.map(({ productId }) => productId)).then(
      () => toast('收藏成功', { icon: 'success' }),
      tellFailure,
    ),
  )
  // Tick the other lines again only after the "删除" button has gone. Otherwise the next tap would
  // delete them too.
  const subDel = withSelected(async (lines) => {
    // A refusal ends this before `cart.remove` is called, and the ticks are only cleared later if
    // the removal reports success.
    if ((await isSure('确定删除选中的商品')) && (await cart.remove(lines)))
      watch(() => selection.isManaging, selection.reset, { once: true })
  })

  const unsetCart = alone(() =>
    cartDel(invalid.rows.map(({ id }) => id)).then(() => {
      toast('清除成功')
      void invalid.restart({ clear: true })
    }, tellAndReload(invalid.refresh)),
  )

  return {
    cart,
    selection,
    invalid,
    ...useReselection(cart.load),
    begin,
    load,
    step,
    subCollect,
    subDel,
    unsetCart,
  }
})
