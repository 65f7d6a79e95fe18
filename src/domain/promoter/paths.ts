export const promotionCentrePath = '/packages/shop/pages/users/user_spread_user/index'

/** The `type` with which the records page is opened. */
export const recordTypes = { withdrawals: '1', commission: '2' } as const
