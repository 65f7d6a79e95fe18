import { getStorage } from '@/platform/storage'
import { useRootStore } from '@/store'

/** The app may have closed during a payment for coins. Most starts load no code for this. */
export async function creditCoins() {
  const { uid } = useRootStore()
  const mayBeOpen = ['begunPurchases', 'unsentReceipts'].some(
    (key) => getStorage<unknown[]>(key).length,
  )
  if (!uid || !mayBeOpen) return
  const purchases = await import('@/domain/studyCoin/purchases').catch(() => undefined)
  await purchases?.creditPurchases(uid)
}
