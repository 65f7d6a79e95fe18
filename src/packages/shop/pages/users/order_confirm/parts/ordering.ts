import { getStorage, setStorage } from '@/platform/storage'
import type { PageAddress } from '@/platform/pages'
import { presentMember } from '@/request/signIn/presentMember'

/** What is known of a pre-order. It outlasts the address pages and a reload. */
interface Ordering {
  preOrderNo: string
  /** The shop does not tell it again. */
  productType?: string
  /** The terms that went out and got no answer. The shop may have made the order from any of them. */
  unanswered: string[]
  /** Once it has become an order: the page that tells what has come of its payment. */
  result?: PageAddress
  /** That order's number, and what it is for. */
  order?: { orderNo: string; goods: string }
}

/** Older ones have long expired at the shop. */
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
