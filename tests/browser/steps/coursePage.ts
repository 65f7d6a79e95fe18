import type { Page } from 'playwright-core'

export const coursePage = '/packages/course/views/courseInfo/courseInfo'
export const courseInfoPath = '/api-pro/school/course/info'
export const checkoutPage = '/packages/shop/pages/users/order_confirm/index'

export const refusal = (msg: string) => ({
  path: courseInfoPath,
  body: { code: 500, msg },
  times: 1,
})

/** The query of the top page. */
export const queryOf = (page: Page) => Object.fromEntries(new URL(page.url()).searchParams)
