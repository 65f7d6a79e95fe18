import { emitAppEvent } from '@/platform/events'
import { closePage, type OpenPage } from '@/platform/pages'
import { memberDeed, quiet } from '@/request/calls'
import { isGood } from '@/request/failure'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'
import { agreementService } from '../agreementApi'

interface Application {
  examArea: string
  phonenumber: string
  cardNumber?: string
  /** Addresses of the proofs, joined with commas. */
  certificate: string
}

const resign = memberDeed(`${agreementService}/reSignAgreement`, 'POST', 'form')

/** Where the picker of the exam region opens while none is known. */
export const usualRegion = ['湖南省', '长沙市', '雨花区']

/** A link may spell out what the member's record lacks. */
export const given = (value = '') => (value === 'null' ? '' : value)

/** Applies to study again under the agreement that the page's address names, and closes the page. */
export function useApplication(page: OpenPage) {
  const store = useRootStore()
  const { treatyId, orderId } = page.query
  const { isBusy, alone } = oneAtATime()

  const send = alone(async (application: Application) => {
    const asked = { userId: store.uid, treatyType: 1, treatyId, orderId, ...application }
    if (!isGood(await resign(asked, quiet))) return
    emitAppEvent('updateInfo')
    await closePage(page)
  })
  return { isBusy, send }
}
