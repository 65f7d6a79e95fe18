/*
 * Builds the addresses of one agreement page, where `type` 0 opens it for signing and 1 shows the
 * signed copy.
 */
import { pagePath } from '@/platform/pages'
import type { Id } from '@/store/types'
import type { OrderInfo, Treaty } from './types'

const readingPage = '/packages/me/views/agreement/agreementSign/agreementSign'

/** The page on which the member reads and signs an order's agreement. */
export const signingPath = (orderId?: Id) => pagePath(readingPage, { orderId, type: 0 })

/**
 * Takes the signer's details from the signature itself, and only the order's id and product name
 * from the order.
 */
export const signedCopyPath = (
  { treatyId, phonenumber, name, cardNumber }: Treaty,
  { orderId, productName }: OrderInfo,
  userName?: string | null,
) =>
  pagePath(readingPage, {
    orderId,
    type: 1,
    treatyId,
    phonenumber,
    name,
    cardNumber,
    userName,
    productName,
  })
