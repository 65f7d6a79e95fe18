import { onMemberShow } from '@/domain/session/guard/onMemberShow'
import { emitAppEvent } from '@/platform/events'
import { toast } from '@/platform/feedback'
import { closePage, type OpenPage } from '@/platform/pages'
import { memberDeed, silent } from '@/request/school/calls'
import { doubtAbout } from '@/request/outcome/doubt'
import { goodAnswer } from '@/request/outcome/failure'
import { useDeed } from '@/request/outcome/useDeed'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'
import { agreementService, signedTreaty } from '../agreementApi'
import { restudyStates } from './restudyStates'

interface Application {
  examArea: string
  phonenumber: string
  cardNumber?: string
  /** Addresses of the proofs, joined with commas. */
  certificate: string
}

const resign = memberDeed(`${agreementService}/reSignAgreement`, 'POST', 'form')

/** The region at which the picker opens if the exam region is unknown. */
export const usualRegion = ['湖南省', '长沙市', '雨花区']

/** Applies to study again under the agreement that the page's address names, and closes the page. */
export function useApplication(page: OpenPage) {
  const store = useRootStore()
  const { treatyId, orderId } = page.query
  const { isBusy, alone } = oneAtATime()

  const deed = useDeed(doubtAbout<true>(`restudy/${treatyId}`), {
    ask: async () => (await signedTreaty(orderId))?.status == restudyStates.underReview,
    learnt: (hasApplied) => (hasApplied ? leave() : toast('提交未成功，请重试')),
  })
  onMemberShow(deed.findOut)

  function leave() {
    emitAppEvent('updateInfo')
    return closePage(page)
  }

  const send = alone(async (application: Application) => {
    const asked = { userId: store.uid, treatyType: 1, treatyId, orderId, ...application }
    if (await deed.send(true, () => goodAnswer(resign(asked, silent)))) await leave()
  })
  return { isBusy, deed, send }
}
