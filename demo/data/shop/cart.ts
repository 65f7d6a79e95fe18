import { productWithId, skuWithId } from './products'
import { yuan } from './records'

interface CartLine {
  id: number
  productId: number
  skuId: number
  cartNum: number
}

let lastId = 9000
const line = (skuId: number, cartNum: number): CartLine => ({
  id: ++lastId,
  productId: Math.floor(skuId / 100),
  skuId,
  cartNum,
})

/** More than a page. SKUs ending in 99 are discontinued, products 1110 and 2304 off the shelf. */
const xiaomansSkus = [
  110301, 110401, 110601, 120102, 120201, 120502, 130199, 130201, 140101, 140301, 150201, 150402,
  210102, 210201, 210401, 220101, 220399, 220401, 230101, 230201, 310302, 320301, 410201, 50301,
  111001, 230401,
]

const carts = new Map([[1001, xiaomansSkus.map((id, place) => line(id, place % 5 === 2 ? 2 : 1))]])

/** The newest line comes first. This is the stored list itself, so changes to it last. */
export function cartOf(userId: number) {
  if (!carts.has(userId)) carts.set(userId, [])
  return carts.get(userId)!
}

/** A line stays valid while its product is on sale, even if its SKU is not. */
export const isValidLine = ({ productId }: CartLine) => Boolean(productWithId(productId)?.isOnSale)

export const piecesOf = (lines: CartLine[]) => lines.reduce((sum, { cartNum }) => sum + cartNum, 0)

export const piecesInCart = (userId: number | undefined, productId: number) =>
  userId ? piecesOf(cartOf(userId).filter((one) => one.productId === productId)) : 0

/** A line as the cart shows it. */
export function lineView({ id, productId, skuId, cartNum }: CartLine) {
  const product = productWithId(productId)!
  const sku = skuWithId(product, skuId)
  const { image, price, vipPrice, stock } = sku ?? product.skus[0]!
  const prices = { price: yuan(price), vipPrice: yuan(vipPrice) }
  const chosen = { suk: sku?.suk ?? '旧版包装', stock, attrStatus: Boolean(sku) && stock > 0 }
  return { id, productId, storeName: product.storeName, image, cartNum, ...prices, ...chosen }
}

export function removeFromCart(userId: number, ids: unknown[]) {
  carts.set(
    userId,
    cartOf(userId).filter(({ id }) => !ids.some((gone) => gone == id)),
  )
}

/** Returns the reason if the cart refuses something. */
export function addToCart(userId: number, productId: unknown, skuId: unknown, cartNum: number) {
  const product = productWithId(productId)
  const sku = skuWithId(product, skuId)
  if (!product?.isOnSale) return '商品不存在或已下架'
  if (!sku) return '商品规格不存在'
  if (!Number.isInteger(cartNum) || cartNum < 1) return '购买数量不正确'
  const cart = cartOf(userId)
  const known = cart.find((one) => one.skuId === sku.id)
  if (cartNum + (known?.cartNum ?? 0) > sku.stock) return '商品库存不足'
  if (known) known.cartNum += cartNum
  else cart.unshift(line(sku.id, cartNum))
  return undefined
}
