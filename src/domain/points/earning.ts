import { navigateTo, switchTab } from '@/platform/pages'

/** The two ways to points and experience. */
export const toDailySignIn = () => navigateTo('/packages/shop/pages/users/user_sgin/index')
export const toShopping = () => switchTab('/views/majors/course/majorCourse')
