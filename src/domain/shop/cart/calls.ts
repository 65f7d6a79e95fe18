import type { Id } from '@/store/types'
import { callShop, type Listed, type Paging } from '@/request/shop/callShop'

export interface CartLine {
  id: Id
  productId: Id
  image: string
  storeName: string
  suk?: string
  price: Id
  /** Above 0, it is the price for members with a level. */
  vipPrice?: Id
  cartNum: Id
  stock?: Id
  /** False if its SKU is no longer sold, and another one has to be chosen. */
  attrStatus: boolean
}

/** "total" counts the lines, "sum" their pieces. */
export const getCartCounts = (isValid: boolean, type: 'sum' | 'total') =>
  callShop<{ count: Id }>('getCartCounts', { isValid, type })
export const getCartList = (asked: Paging & { isValid: boolean }) =>
  callShop<Listed<CartLine>>('getCartList', asked)

/** `productAttrUnique` is the id of the SKU. */
export const postCartAdd = (line: { productId: Id; productAttrUnique: Id; cartNum: number }) =>
  callShop('postCartAdd', { ...line, isNew: false })
export const changeCartNum = (id: Id, cartNum: number) => callShop('changeCartNum', { id, cartNum })
/** Moves a line to the SKU `unique`. */
export const getResetCart = (line: { id: Id; productId: Id; num: number; unique: Id }) =>
  callShop('getResetCart', line)
export const cartDel = (ids: Id[]) => callShop('cartDel', { ids: ids.join(',') })
