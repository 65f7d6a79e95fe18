/*
 * Collects name, ID number and mobile number for an order's agreement, sends the signature and
 * moves on to the success page. A signature can be confirmed in two ways, by the answer to the
 * request or by a later question to the service, and both end in showSigned. The order comes as
 * text in the page's query and travels on in the same form.
 */
import { computed, ref } from 'vue'
import { agreementService, signedTreaty } from '@/domain/agreement/agreementApi'
import { mistakeInSigner } from '@/domain/agreement/signer'
import type { OrderInfo, Treaty } from '@/domain/agreement/types'
import { onMemberShow } from '@/domain/session/guard/onMemberShow'
import { emitAppEvent } from '@/platform/events'
import { toast } from '@/platform/feedback'
import { definePageModule, pagePath, redirectTo, topPage } from '@/platform/pages'
import { memberDeed, silent } from '@/request/school/calls'
import { doubtAbout } from '@/request/outcome/doubt'
import { goodAnswer } from '@/request/outcome/failure'
import { useDeed } from '@/request/outcome/useDeed'
import { useRootStore } from '@/store'
import { idNumberText } from '@/util/idNumber'
import { oneAtATime } from '@/util/oneAtATime'
import { parseRecord } from '@/util/parseRecord'
import { nameText } from '@/util/personName'

const sign = memberDeed<Treaty>(`${agreementService}/signAgreement`)

export const writeinfoModule = definePageModule('writeinfoModule', (page) => {
  const store = useRootStore()
  const { title } = page.query
  const orderInfo: OrderInfo | undefined = parseRecord(page.query.orderInfo ?? '')
  const [strName, strIDNum, strMobile] = [ref(''), ref(''), ref('')]
  const { isBusy, alone } = oneAtATime()

  // Both the completeness check and the request use these converted values, so a name that
  // nameText reduces to nothing counts as missing.
  const signer = computed(() => ({
    name: nameText(strName.value),
    cardNumber: idNumberText(strIDNum.value),
    phonenumber: strMobile.value,
  }))
  const isFilled = computed(() => Object.values(signer.value).every(Boolean))

  // The key contains the order's ID, so a doubt about one order is kept apart from those about
  // others. When the service knows a treaty for the order, the learner goes on as after a normal
  // answer; otherwise a message asks them to try again.
  const deed = useDeed(doubtAbout<true>(`signature/${orderInfo?.orderId}`), {
    ask: () => signedTreaty(orderInfo?.orderId),
    learnt: (treaty) => (treaty ? showSigned(treaty) : toast('签署未成功，请重试')),
  })
  onMemberShow(deed.findOut)

  async function send() {
    if (!isFilled.value) return
    const mistake = mistakeInSigner(signer.value)
    if (mistake) return toast(mistake)

    const asked = { userId: store.uid, orderId: orderInfo?.orderId, treatyType: 1, ...signer.value }
    // A falsy result ends the method here without leaving the page. An answer without data still
    // counts as signed and passes on an empty treaty.
    const answer = await deed.send(true, () => goodAnswer(sign(asked, silent)))
    if (answer) await showSigned(answer.data ?? {})
  }

  async function showSigned(treaty: Treaty) {
    // This must come before the check below. The agreement list reloads on this event only while
    // it is the top page, as it is when the learner has already gone back to it.
    emitAppEvent('updateInfo')
    // A learner who has left the page has still signed, but stays where they are.
    if (topPage() !== page) return
    const query = {
      title,
      orderInfo: JSON.stringify(orderInfo),
      agrInfo: JSON.stringify(treaty),
    }
    await redirectTo(pagePath('/packages/me/views/agreement/signSuc/signSuc', query))
  }

  return {
    title,
    orderInfo,
    strName,
    strIDNum,
    strMobile,
    isFilled,
    isBusy,
    deed,
    sign: alone(send),
  }
})
