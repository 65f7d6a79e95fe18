/*
 * Keeps one list of sales from which promoters' and buyers' views are filtered. Loading fills it
 * with past sales and notes their commission in the wallet without touching the promoter's total.
 * New orders enter through rewardPromoter, which does raise that total.
 */
import { hoursAgo, now } from '../../../dates'
import { memberWithId } from '../../members'
import type { Person } from '../offers/people'
import type { Order } from '../orders/records'
import { moveCommission, noteMovement } from '../wallet'
import { earlierPeople, type Promoted } from './people'

/** A paid order of someone whom a promoter has brought. */
export interface Sale {
  buyer: Promoted
  orderNo: string
  paid: number
  commission: number
  time: string
}

/**
 * Rounds to whole cents: 12.34 gives 123.4, then 123, then 1.23.
 */
const tenthOf = (paid: number) => Math.round(paid * 10) / 100
const titleOf = ({ nickname }: Person) => `${nickname}下单返佣`

/** People only buy after they have joined. */
function earlierSale(place: number): Sale {
  const time = hoursAgo(24 + place * 79.3)
  // At least one person must have joined before the oldest sale, or the remainder below finds no
  // buyer.
  const joined = earlierPeople.filter((one) => one.spreadPid === 1001 && one.spreadTime! < time)
  const paid = [59, 128, 299, 45, 399, 88][place % 6]!
  const orderNo = `${time.slice(0, 10).replaceAll('-', '')}${7900 - place}`
  return {
    buyer: joined[(place * 5) % joined.length]!,
    orderNo,
    paid,
    commission: tenthOf(paid),
    time,
  }
}

/** The newest come first. */
const sales = Array.from({ length: 46 }, (_, place) => earlierSale(place))
// The order of these calls does not matter, as the wallet sorts movements by time when they are
// read.
for (const { buyer, commission, time } of sales)
  noteMovement({ userId: 1001 }, 'commission', commission, titleOf(buyer), time)

export const salesOf = ({ userId }: Pick<Person, 'userId'>) =>
  sales.filter(({ buyer }) => buyer.spreadPid === userId)

export const purchasesOf = ({ userId }: Person) =>
  sales.filter(({ buyer }) => buyer.userId === userId)

export const sumOf = (some: Sale[], field: 'paid' | 'commission') =>
  some.reduce((sum, sale) => sum + sale[field], 0)

/** The promoter who brought the buyer gets a tenth of the payment. */
export function rewardPromoter({ member: buyer, orderNo, price }: Order) {
  const promoter = memberWithId(buyer.spreadPid)
  const commission = tenthOf(price.toPay)
  // A buyer without a known promoter earns nobody anything, nor does a payment under 0.05, whose
  // tenth rounds to 0.
  if (!promoter || !commission) return
  // Adding at the front keeps the list newest first.
  sales.unshift({ buyer, orderNo, paid: price.toPay, commission, time: now() })
  moveCommission(promoter, commission, titleOf(buyer))
}
