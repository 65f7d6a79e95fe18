import type { RootStore } from '@/store'

/** The reduced version of the app leaves out everything that belongs to a school's own teaching. */
export const isFullClient = (store: RootStore) => store.siteType == 0

/** Hides the shop during store review, and until the school has said that there is no review. */
export const offersShop = (store: RootStore) => store.isAuditHide == 0

export const offersMemberBlock = (store: RootStore) => isFullClient(store) && offersShop(store)

export const offersBinding = (store: RootStore) =>
  store.isLogin &&
  !store.userInfo.subscribe &&
  isFullClient(store) &&
  Boolean(store.orgInfo.wechat_appid)
