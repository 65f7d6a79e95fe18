import { computed, reactive } from 'vue'
import { toast } from '@/platform/feedback'
import { topPage } from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { tellAndReload } from '@/request/outcome/tellAndReload'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { oneAtATime } from '@/util/oneAtATime'
import { $Order } from '../checkout/order'
import { cartDel, getCartCounts, getCartList, type CartLine } from './calls'
import { useQuantities } from './quantities'

const countPieces = () => getCartCounts(true, 'sum')

/** The count is loaded first. There are never more lines than pieces, and usually far fewer. */
async function wholeCart(pageSize?: number) {
  const counted = await countPieces()
  const count = Number(counted.data.count) || 0
  const limit = pageSize ?? count
  /** Collected by id: if a line is added meanwhile, another one appears on two pages. */
  const lines = new Map<Id, CartLine>()
  for (let page = 1; (page - 1) * limit < count; page++) {
    try {
      const { data } = await getCartList({ page, limit, isValid: true })
      if (!data?.list?.length) break
      for (const line of data.list) lines.set(line.id, line)
    } catch (reason) {
      if (page === 1) throw reason
      tellFailure(reason)
      break
    }
  }
  return { ...counted, data: { count, lines: [...lines.values()] } }
}

/** The lines of the member's cart that can be bought. Without `pageSize` they load as one page. */
export function useCart(pageSize?: number) {
  const store = useRootStore()
  const valid = loadable(() => (store.isLogin ? wholeCart(pageSize) : nothingToAsk()), {
    isEmpty: (cart) => !cart?.lines.length,
    about: () => [store.uid],
  })
  const lines = computed(() => valid.content?.lines ?? [])
  const counted = loadable(countPieces, {
    read: ({ data }) => Number(data.count) || 0,
    initial: 0,
    tells: false,
  })

  async function load() {
    if (await valid.load()) counted.fill(valid.content?.count ?? 0)
  }

  const quantities = useQuantities((id, cartNum) => {
    const line = lines.value.find((one) => one.id === id)
    if (line) line.cartNum = cartNum
    // A load that has already started may return the old number.
    void (valid.isLoading ? load() : counted.load())
  }, load)

  const leaving = new Set<Id>()

  /**
   * Several lines can be removed at the same time, each only once. Resolves with false when the
   * shop has refused.
   */
  async function remove(gone: CartLine[]) {
    const ids = gone.map(({ id }) => id).filter((id) => !leaving.has(id))
    if (ids.length === 0) return false
    for (const id of ids) leaving.add(id)
    await quantities.settled()
    try {
      await cartDel(ids)
    } catch (reason) {
      tellAndReload(load)(reason)
      return false
    } finally {
      for (const id of ids) leaving.delete(id)
    }
    if (valid.content) valid.content.lines = lines.value.filter(({ id }) => !ids.includes(id))
    void load()
    return true
  }

  const order = oneAtATime().alone(async (chosen: CartLine[]) => {
    if (chosen.length === 0) return toast('请选择产品')
    const page = topPage()
    const settled = underMask('加载中', quantities.settled, { after: 300 })
    if (!(await settled) || page !== topPage()) return
    const details = chosen.map(({ id }) => ({ shoppingCartId: Number(id) }))
    await $Order.getPreOrder('shoppingCart', details, load)
  })

  const cartCount = computed(() => counted.content)
  return reactive({ valid, lines, cartCount, ...quantities, load, remove, order })
}
