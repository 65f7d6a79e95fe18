/**
 * A vendor tells the shop about a payment within this time, in milliseconds. Until then, the shop may
 * call something unpaid that the learner has paid for, so they must not pay again.
 */
export const noticeTime = 60_000
