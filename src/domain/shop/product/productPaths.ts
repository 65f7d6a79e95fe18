/*
 * Builds the path of a product's details page from its id.
 */
import { pagePath } from '@/platform/pages'
import type { Id } from '@/store/types'

export const productPath = (id: Id) => pagePath('/packages/shop/pages/goods_details/index', { id })
