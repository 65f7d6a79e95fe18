export interface Sku {
  /** SKUs are numbered within their product: 110102 is the second one of 1101. */
  id: number
  productId: number
  suk: string
  image: string
  price: number
  otPrice: number
  /** The price for members, or 0 if they pay `price` too. */
  vipPrice: number
  stock: number
  relevanceCourseId: number | null
}

export interface Product {
  id: number
  categoryId: number
  storeName: string
  image: string
  /** A product without them has no description either. */
  slides?: string[]
  unitName: string
  sales: number
  ficti: number
  isNew: boolean
  isOnSale: boolean
  options: { attrName: string; values: string[] }[]
  /** Contains at least one. */
  skus: Sku[]
}

/** The shop calculates with numbers but sends texts. */
export const yuan = (amount: number) => amount.toFixed(2)
