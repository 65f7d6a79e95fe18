/** The forms of the page, by the numbers that its address and the popup call them. */
export const forms = { password: 0, sms: 1, recoverPhone: 2, newPassword: 3 }
