import { callShop, type Listed, type Paging } from '@/request/shop/callShop'
import type { ProductOptions } from '@/domain/shop/product/types'
import type { Id } from '@/store/types'
import type { OfferDetail, OfferInfo } from '../detail/types'
import type { Offer } from '../promotions'

interface CombinationRow extends Offer {
  /** How many people buy together. */
  people: Id
  stock: Id
}

export interface CombinationHeader {
  /** `value` is the page that a banner opens. */
  bannerList?: { image: string; value?: string }[] | null
  avatarList?: string[] | null
  totalPeople?: Id
}

/** One member's place in a group. The leader's record stands for the whole group. */
export interface PinkRecord {
  id: Id
  avatar?: string
  nickname: string
  /** How many places are still open. */
  count: Id
  /** In milliseconds since 1970. */
  stopTime: Id
}

export interface CombinationDetail extends OfferDetail {
  /** `onceNum` is the most that one order may take. */
  storeCombination: OfferInfo & { people?: Id; onceNum?: Id }
  /** "soldOut" if the product cannot be bought alone. */
  masterStatus?: string
  /** The open groups, each as the record of its leader. */
  pinkList?: PinkRecord[] | null
  /** Members of groups that were just completed, and the total number of pieces sold this way. */
  pinkOkList?: { nickname: string }[] | null
  pinkOkSum?: Id
}

interface GroupOffer extends Offer, ProductOptions {
  productId: Id
  title: string
  people: Id
  unitName?: string
  onceNum?: Id
  /** Where the picker's "+" stops. */
  totalNum?: Id
}

/** One group. */
export interface CombinationPink {
  storeCombination: GroupOffer
  /** Its leader, and the other members. */
  pinkT: PinkRecord
  pinkAll?: PinkRecord[] | null
  /** How many places are still open. */
  count: Id
  /** One of the `groupStates`. */
  pinkBool: number
  /** 1 if the viewer belongs to it. */
  userBool: number
  /** 0 while it is not complete. */
  isOk: number
  /** The number of the viewer's order in it. */
  currentPinkOrder?: string | null
  userInfo?: { nickname?: string } | null
}

export const combinationHeaderApi = () => callShop<CombinationHeader | null>('combinationHeaderApi')
export const getCombinationList = (paging: Paging) =>
  callShop<Listed<CombinationRow>>('getCombinationList', paging)
export const getCombinationDetail = (id: Id) =>
  callShop<CombinationDetail>('getCombinationDetail', { id })
export const getCombinationPink = (id: Id) =>
  callShop<CombinationPink>('getCombinationPink', { id })
/** Other goods for group buying. `comId` is the activity on the page. */
export const getCombinationMore = (asked: Paging & { comId: Id }) =>
  callShop<Listed<CombinationRow> | null>('getCombinationMore', asked)
/** `id` is the group, `cid` its activity. */
export const postCombinationRemove = (group: { id: Id; cid: Id }) =>
  callShop('postCombinationRemove', group)
