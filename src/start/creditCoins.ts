import { getStorage } from '@/platform/storage'
import { useRootStore } from '@/store'

/** An earlier run may have ended before its payment for coins did. Few starts fetch code for that. */
export async function creditCoins() {
  const { uid } = useRootStore()
  const mayBeOpen = ['begunPurchases', 'unsentReceipts'].some((key) => getStorage(key)?.length)
  if (!uid || !mayBeOpen) return
  const purchases = await import('@/domain/studyCoin/purchases').catch(() => undefined)
  await purchases?.creditPurchases(uid)
}
