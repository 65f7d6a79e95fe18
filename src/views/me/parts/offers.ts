import type { RootStore } from '@/store'

/** The reduced variant of the app leaves out what belongs to a school's own teaching. */
export const isFullClient = (store: RootStore) => store.siteType == 0

/** Nothing of the shop shows in store review, nor until the school has said that there is none. */
export const offersShop = (store: RootStore) => store.isAuditHide == 0

export const offersMemberBlock = (store: RootStore) => isFullClient(store) && offersShop(store)

export const offersBinding = (store: RootStore) =>
  store.isLogin &&
  !store.userInfo.subscribe &&
  isFullClient(store) &&
  Boolean(store.orgInfo.wechat_appid)
