export interface Sku {
  /** Numbered within its product: 110102 is the second of 1101. */
  id: number
  productId: number
  suk: string
  image: string
  price: number
  otPrice: number
  /** What members pay; 0 where they pay `price`. */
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
  /** Never none. */
  skus: Sku[]
}

/** The shop counts in numbers and answers in texts. */
export const yuan = (amount: number) => amount.toFixed(2)
