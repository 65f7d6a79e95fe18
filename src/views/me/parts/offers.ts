import type { RootStore } from '@/store'

/** Hides the shop during store review, and until the school has said that there is no review. */
export const offersShop = (store: RootStore) => store.isAuditHide == 0

export const offersMemberBlock = (store: RootStore) => store.isFullClient && offersShop(store)

export const offersBinding = (store: RootStore) =>
  store.isLogin &&
  !store.userInfo.subscribe &&
  store.isFullClient &&
  Boolean(store.orgInfo.wechat_appid)
