import type { Id } from '@/store/types'

/** What is being chosen from: a product, or an activity's offer of it. */
export interface Offered {
  id?: Id
  storeName: string
  image?: string
  price?: Id
  otPrice?: Id
  vipPrice?: Id
  stock?: Id
  unitName?: string
  /** The limits of an activity for one order. */
  onceNum?: Id
  num?: Id
}

interface Left {
  stock: number
  quota: number
}

export interface Variant {
  /** What a SKU has to have left to be sold here, and what the picker shows of it. */
  counts: keyof Left
  /** Begins with the first value of each option, in place of the first SKU that is left. */
  beginsWithFirstValues?: boolean
  /** A sold-out SKU is as good as none. */
  skipsSoldOut?: boolean
  /** The quantity after a tap on a combination that no SKU has. */
  withoutSku: 0 | 1
  /** Where "+" stops. */
  most: (left: Left, offered: Offered) => number
  /** More than this is turned down with a message: typed, and with `warnsAtPlus` also stepped. */
  perOrder?: (offered: Offered) => number
  warnsAtPlus?: boolean
  /** Too many that were typed stay after the message, and the page refuses to order them. */
  keepsTyped?: boolean
  /** Leafing through the SKUs' pictures leaves the quantity alone. */
  keepsQuantity?: boolean
  /** The picker's own button. Without one the foot of the page stays over it, and acts. */
  button?: string
}

/** A limit that the shop does not name is none. */
const limit = (given?: Id) => Number(given) || Infinity

/** How each page lets a SKU be chosen. */
export const variants = {
  product: {
    counts: 'stock',
    beginsWithFirstValues: true,
    withoutSku: 1,
    most: ({ stock }) => stock,
    keepsQuantity: true,
  },
  cart: {
    counts: 'stock',
    skipsSoldOut: true,
    withoutSku: 0,
    most: ({ stock }) => stock || 1,
    button: '确定',
  },
  category: {
    counts: 'stock',
    withoutSku: 1,
    most: ({ stock }) => stock,
    button: '确定',
  },
  groupBuy: {
    counts: 'quota',
    withoutSku: 0,
    most: ({ quota }, { onceNum }) => Math.min(limit(onceNum), quota) || 1,
    perOrder: ({ onceNum }) => limit(onceNum),
    warnsAtPlus: true,
  },
  seckill: {
    counts: 'quota',
    withoutSku: 0,
    most: ({ quota, stock }, { num }) => Math.min(limit(num), quota, stock) || 1,
    perOrder: () => 1,
    warnsAtPlus: true,
    keepsTyped: true,
  },
  groupStatus: {
    counts: 'quota',
    withoutSku: 0,
    most: ({ quota, stock }, { num }) => Math.min(limit(num), quota, stock) || 1,
    perOrder: ({ onceNum }) => limit(onceNum),
    button: '我要参团',
  },
} satisfies Record<string, Variant>
