import { restorePurchases } from '@/platform/vendors/payment'
import type { Id } from '@/store/types'
import { keptByRecord } from './keptByRecord'
import { keepReceipt, sendKeptReceipts } from './receipts'

/** The school's record of a purchase that the phone's store was asked for. */
export interface BegunPurchase {
  appleRechargeId: Id
  productid: string
  userId: Id
}

/** The store forgets none that was paid; those that never were go with time. */
const mostKept = 20

/** Kept before the phone pays: the payment may outlive the page, and the app. */
export const begunPurchases = keptByRecord<BegunPurchase>('begunPurchases', mostKept)

/** Has the store finish what was left open, and keeps the receipts of what was paid for. */
async function recoverPurchases() {
  for (const { productid, username, transactionReceipt: receipt } of await restorePurchases()) {
    const purchase = begunPurchases
      .all()
      .findLast((one) => one.productid === productid && (!username || one.userId == username))
    if (!purchase || !receipt) continue
    const { appleRechargeId, userId } = purchase
    keepReceipt({ appleRechargeId, userId, receipt })
    begunPurchases.drop(appleRechargeId)
  }
}

async function credit(userId: Id) {
  if (begunPurchases.all().some((purchase) => purchase.userId == userId))
    await recoverPurchases().catch(() => {})
  return sendKeptReceipts(userId)
}

const underWay = new Map<Id, Promise<boolean>>()

/**
 * True when the school has credited at least one payment of this member's. The start and the coins'
 * page may both ask at once, and each receipt goes to the school once.
 */
export function creditPurchases(userId: Id) {
  const crediting = underWay.get(userId) ?? credit(userId).finally(() => underWay.delete(userId))
  underWay.set(userId, crediting)
  return crediting
}
