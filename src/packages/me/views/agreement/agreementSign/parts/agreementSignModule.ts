/*
 * Loads an agreement that is either still to be signed or already signed. Type '0' asks by the
 * order's id, and other types ask for the signed text by `treatyId`. For signing, `toWriteInfo`
 * carries the title and the order on to the next page.
 */
import { agreementService, askForSignedText } from '@/domain/agreement/agreementApi'
import type { AgreementText, OrderInfo } from '@/domain/agreement/types'
import { definePageModule, pagePath, redirectTo } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { useRootStore } from '@/store'

interface Reading {
  agreement?: AgreementText
  order?: OrderInfo
}

const getData = memberCall<Reading>(`${agreementService}/getAgreementById`)

export const agreementSignModule = definePageModule('agreementSignModule', (page) => {
  const store = useRootStore()
  const { orderId, type, treatyId } = page.query
  const isToSign = type === '0'

  // Without an order id there is no request to make.
  const askByOrder = () =>
    orderId ? getData({ userId: store.uid, orderId }, silent) : nothingToAsk()
  const dataInfo = loadable<Reading>(isToSign ? askByOrder : () => askForSignedText(treatyId), {
    // An order without an agreement counts as empty, because there would be no text to read.
    isEmpty: (reading) => !reading?.agreement,
    about: () => [store.uid],
  })

  return {
    dataInfo,
    isToSign,
    isSignedCopy: type === '1',

    toWriteInfo() {
      const { agreement, order } = dataInfo.content ?? {}
      // The order travels inside the address, so it is turned into JSON text first.
      const query = { title: agreement?.title, orderInfo: JSON.stringify(order) }
      return redirectTo(pagePath('/packages/me/views/agreement/writeinfo/writeinfo', query))
    },
  }
})
