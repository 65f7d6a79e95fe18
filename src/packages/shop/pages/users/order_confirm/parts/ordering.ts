import { getStorage, setStorage } from '@/platform/storage'
import type { PageAddress } from '@/platform/pages'
import { presentMember } from '@/request/signIn/presentMember'

/** What the app knows of a pre-order. It survives the address pages and a reload. */
interface Ordering {
  preOrderNo: string
  /** The shop sends it only once. */
  productType?: string
  /**
   * The terms of requests that got no answer. The shop may have made the order from any of them.
   */
  unanswered: string[]
  /** The page that shows the outcome of the payment, once there is an order. */
  result?: PageAddress
  /** The number and the goods of that order, and when it was placed. */
  order?: { orderNo: string; goods: string; placedAt?: number }
}

/** The shop has long expired any older ones. */
const mostKept = 10

const key = () => `checkouts/${presentMember()}`
const kept = () => getStorage<Ordering[]>(key()) || []

export const orderingOf = (preOrderNo: string): Ordering =>
  kept().find((one) => one.preOrderNo === preOrderNo) ?? { preOrderNo, unanswered: [] }

export const orderingsFor = (goods: string) => kept().filter(({ order }) => order?.goods === goods)

export function keepOrdering(preOrderNo: string, news: Partial<Ordering>) {
  const others = kept().filter((one) => one.preOrderNo !== preOrderNo)
  setStorage(key(), [{ ...orderingOf(preOrderNo), ...news }, ...others].slice(0, mostKept))
}
