/*
 * Lists the coin packs on sale and keeps a ledger of coins gained (positive) and spent (negative).
 * No balance is stored: `coinsOf` sums a user's rows in whole cents, so a row added by `moveCoins`
 * is enough to change it.
 */
import { dayAhead, now } from '../../dates'

const usualPrices = [6, 30, 68, 128, 298, 648]

/**
 * The third pack, 30, gets `appleProductId` 3. A pack inserted before it would renumber it.
 */
export const coinProducts = [6, 12, 30, 50, 68, 98, 128, 198, 298, 488, 648, 998].map(
  (money, place) => ({
    appleProductId: place + 1,
    productid: `learner.coins.${money}`,
    coin: money,
    money,
    isDefault: usualPrices.includes(money) ? 1 : 0,
  }),
)

/**
 * Titles and prices both repeat every four places, so an item keeps its price: place 2 is 历年真题解析课
 * for 24 coins.
 */
const bought = ['技术实务考点速记（电子书）', '案例分析专项练习', '历年真题解析课', '考前押题卷']

/** The newest first. */
const movements = Array.from({ length: 23 }, (_, place) => ({
  userId: 1001,
  createTime: dayAhead(-2 - place * 6, '19:25:41'),
  ...(place % 3 === 1
    ? { title: '学币充值', coin: 68 }
    : { title: `购买 ${bought[place % bought.length]}`, coin: -12 - (place % 4) * 6 }),
}))

export const movementsOf = (userId: number) => movements.filter((own) => own.userId === userId)

/** Prices have cents. */
export const coinsOf = (userId: number) =>
  movementsOf(userId).reduce((cents, { coin }) => cents + Math.round(coin * 100), 0) / 100

/** Adds coins, or spends them if `coin` is negative. */
export function moveCoins(userId: number, title: string, coin: number) {
  movements.unshift({ userId, title, coin, createTime: now() })
}
