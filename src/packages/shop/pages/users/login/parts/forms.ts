/** The page's forms, with the numbers that its address and the popup use for them. */
export const forms = { password: 0, sms: 1, recoverPhone: 2, newPassword: 3 }
