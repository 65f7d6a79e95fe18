import type { Id } from '@/store/types'

/** A "video" product is always bought directly, without cart, coupon or pickup. */
export type ProductType = 'normal' | 'video'

export interface ActivityLink {
  /** "1" seckill, "2" bargain, "3" group buy. */
  type: string
  id: Id
}

export interface RunningActivity extends ActivityLink {
  /** End of a seckill, in seconds since 1970. */
  time?: Id
  storeSeckill?: { price: Id; otPrice: Id; quota: number; num: number }
  storeBargain?: { minPrice: Id; price: Id; peopleNum: number }
  storeCombination?: {
    price: Id
    otPrice: Id
    people: number
    sales: number
    ficti: number
    quotaShow: number
  }
}

interface Goods {
  id: Id
  storeName: string
  image: string
  price: Id
  /** The price before any discount. */
  otPrice?: Id
  stock?: Id
  unitName?: string
  /** Real sales, and those that the shop adds to them. */
  sales?: Id
  ficti?: Id
}

/** A product in the shop's lists. */
export interface GoodsCard extends Goods {
  recommend_image?: string
  /** The member price; 0 for none. */
  vip_price?: Id
  /** How many of them are in the member's cart. */
  cartNum?: Id
  activity?: Pick<ActivityLink, 'type'> | null
  activityH5?: ActivityLink | null
}

export interface ProductInfo extends Goods {
  /** One line about it. */
  storeInfo?: string
  /** A JSON list of addresses. The first one may be a video. */
  sliderImage?: string | null
  /** HTML. */
  content?: string
  vipPrice?: Id
}

/** One option, such as the colour. */
interface ProductAttr {
  attrName: string
  /** Separated by commas. Only the answer about a group contains a list. */
  attrValues: string | string[]
}

export interface ProductSku {
  id: Id
  productId: Id
  /** Its value of each option, joined by commas; "默认" for a product without options. */
  suk: string
  image: string
  price: Id
  otPrice?: Id
  vipPrice?: Id
  stock: Id
  /** How many an activity may still sell, and the figure that it shows. */
  quota?: Id
  quotaShow?: Id
  /** The course that it sells. Some shops send "0" for none. */
  relevanceCourseId?: Id | null
}

export interface ProductOptions {
  productAttr?: ProductAttr[] | null
  /** By `suk`. */
  productValue?: Record<string, ProductSku> | null
}

export interface ProductDetail extends ProductOptions {
  productInfo: ProductInfo
  userCollect?: boolean
  /** What a promoter earns with it. "0" or null means nothing. */
  priceName?: string | null
  activityAllH5?: RunningActivity[] | null
}

export interface ShopCategory {
  id: Id
  name: string
  /** Its picture. */
  extra?: string | null
  child?: ShopCategory[] | null
}

export interface Favourite extends Pick<Goods, 'id' | 'storeName' | 'image' | 'price'> {
  productId: Id
}
