/**
 * Holds the routes of the promotion pages, which share the prefix in `users`, and that of the
 * lottery, which lies under the shop's activities instead.
 */
const users = '/packages/shop/pages/users'

export const promotionCentre = `${users}/user_spread_user/index`
export const recordsPage = `${users}/user_spread_money/index`
export const withdrawalPage = `${users}/user_cash/index`
export const promoterPoster = `${users}/user_spread_code/index`
export const peopleList = `${users}/promoter-list/index`
export const promotionOrders = `${users}/promoter-order/index`
export const promoterRanking = `${users}/promoter_rank/index`
export const commissionRanking = `${users}/commission_rank/index`
export const lotteryPage = '/packages/shop/pages/activity/lottery/grids/index'
