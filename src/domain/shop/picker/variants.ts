import type { Id } from '@/store/types'

/** What the learner chooses from: a product, or an activity's offer of it. */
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
  /** Which number must be above 0 for a SKU to be sold here. The picker shows it. */
  counts: keyof Left
  /** Starts with the first value of each option, instead of the first available SKU. */
  beginsWithFirstValues?: boolean
  /** Treats a sold-out SKU as if it did not exist. */
  skipsSoldOut?: boolean
  /** The quantity after a tap on a combination without a SKU. */
  withoutSku: 0 | 1
  /** Where "+" stops. */
  most: (left: Left, offered: Offered) => number
  /**
   * A larger number is refused with a message when it is typed, and with `warnsAtPlus` also when
   * "+" reaches it.
   */
  perOrder?: (offered: Offered) => number
  warnsAtPlus?: boolean
  /**
   * Keeps a typed number that is too large after the message. The page then refuses to order it.
   */
  keepsTyped?: boolean
  /** Swiping through the pictures of the SKUs does not change the quantity. */
  keepsQuantity?: boolean
  /** The picker's own button. Without one, the foot of the page stays visible and acts. */
  button?: string
}

/** If the shop names no limit, there is none. */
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
