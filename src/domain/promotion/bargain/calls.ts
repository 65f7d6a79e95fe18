import { callShop, type Listed, type Paging } from '@/request/shop/callShop'
import type { Id } from '@/store/types'

export interface BargainRow {
  id: Id
  title: string
  image: string
  minPrice: Id
  /** How many can still be sold. */
  quota: Id
  /** In milliseconds since 1970. */
  stopTime: Id
}

export interface StoreBargain extends BargainRow {
  productId: Id
  /** The SKU that it sells. */
  attrValueId: Id
  /** The price before any cut. */
  price: Id
  unitName?: string
  /** How many have succeeded. */
  sales: Id
  /** HTML. */
  content?: string
}

export interface BargainHeader {
  bargainTotal?: Id
  bargainSuccessList?: { avatar?: string; nickName: string; title: string }[] | null
}

export interface BargainHelp {
  avatar?: string
  nickname: string
  addTimeStr: string
  price: Id
}

/** One member's bargain, for the viewer who asks. */
export interface BargainUser {
  /** 1 to 10. The details page has the table. */
  bargainStatus: number
  storeBargainUserId?: Id | null
  /** How much has been cut, and how much is left to cut. */
  alreadyPrice: Id
  surplusPrice: Id
  bargainPercent: Id
  userHelpList?: BargainHelp[] | null
}

export interface BargainRecord extends Pick<BargainRow, 'id' | 'title' | 'image' | 'stopTime'> {
  /** The member's bargain; `id` is its activity. */
  bargainUserId: Id
  /** 1 running, 2 over, 3 cut to the end. */
  status: number
  surplusPrice: Id
  /** Set only while its order is unpaid. */
  orderNo?: string | null
  payPrice?: Id | null
}

interface OneBargain {
  bargainId: Id
  /** 0 for the viewer's own. */
  bargainUserId: Id
}

export const bargainHeaderApi = () => callShop<BargainHeader | null>('bargainHeaderApi')
export const getBargainList = (paging: Paging) =>
  callShop<Listed<BargainRow>>('getBargainList', paging)
export const getBargainDetail = (id: Id) => callShop<StoreBargain>('getBargainDetail', { id })
export const getBargainUser = (bargain: OneBargain) =>
  callShop<BargainUser>('getBargainUser', bargain)
export const getBargainUserList = (paging: Paging) =>
  callShop<Listed<BargainRecord>>('getBargainUserList', paging)

export const postBargainStart = (bargainId: Id) =>
  callShop<{ storeBargainUserId: Id }>('postBargainStart', { bargainId })
/** `bargainUserUid` is the member who started it. */
export const postBargainHelp = (help: OneBargain & { bargainUserUid: Id }) =>
  callShop<{ bargainPrice: Id }>('postBargainHelp', help)
export const getBargainUserCancel = (bargainId: Id) =>
  callShop('getBargainUserCancel', { bargainId })
