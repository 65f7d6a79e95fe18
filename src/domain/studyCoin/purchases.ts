import { restorePurchases } from '@/platform/vendors/payment'
import type { Id } from '@/store/types'
import { keptByRecord } from './keptByRecord'
import { keepReceipt, sendKeptReceipts } from './receipts'

/** The school's record of a purchase that was started in the phone's store. */
export interface BegunPurchase {
  appleRechargeId: Id
  productid: string
  userId: Id
}

/** The phone's store remembers every paid purchase. Unpaid ones are dropped in time. */
const mostKept = 20

/** Stored before the phone pays, because the payment may outlive the page and the app. */
export const begunPurchases = keptByRecord<BegunPurchase>('begunPurchases', mostKept)

/** Finishes open transactions of the phone's store, and stores the receipts of paid ones. */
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
 * Resolves with true when the school has credited at least one payment of this member. The start
 * and the coins' page may call it at the same time, but each receipt is sent once.
 */
export function creditPurchases(userId: Id) {
  const crediting = underWay.get(userId) ?? credit(userId).finally(() => underWay.delete(userId))
  underWay.set(userId, crediting)
  return crediting
}
