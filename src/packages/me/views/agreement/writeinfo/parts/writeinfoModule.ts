import { computed, ref } from 'vue'
import { agreementService } from '@/domain/agreement/agreementApi'
import { mistakeInSigner } from '@/domain/agreement/signer'
import type { OrderInfo, Treaty } from '@/domain/agreement/types'
import { emitAppEvent } from '@/platform/events'
import { toast } from '@/platform/feedback'
import { definePageModule, pagePath, redirectTo, topPage } from '@/platform/pages'
import { memberDeed, quiet } from '@/request/calls'
import { isGood } from '@/request/failure'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'
import { parseRecord } from '@/util/parseRecord'

const sign = memberDeed<Treaty>(`${agreementService}/signAgreement`)

export const writeinfoModule = definePageModule('writeinfoModule', (page) => {
  const store = useRootStore()
  const { title } = page.query
  const orderInfo: OrderInfo | undefined = parseRecord(page.query.orderInfo ?? '')
  const [strName, strIDNum, strMobile] = [ref(''), ref(''), ref('')]
  const { isBusy, alone } = oneAtATime()

  const signer = computed(() => ({
    name: strName.value.trim(),
    cardNumber: strIDNum.value.trim(),
    phonenumber: strMobile.value.trim(),
  }))
  const isFilled = computed(() => Object.values(signer.value).every(Boolean))

  async function send() {
    if (!isFilled.value) return
    const mistake = mistakeInSigner(strMobile.value, strIDNum.value)
    if (mistake) return toast(mistake)

    const asked = { userId: store.uid, orderId: orderInfo?.orderId, treatyType: 1, ...signer.value }
    const answer = await sign(asked, quiet)
    if (!isGood(answer)) return
    emitAppEvent('updateInfo')
    // Whoever has left meanwhile has signed all the same, and stays where they are.
    if (topPage() !== page) return
    const query = {
      title,
      orderInfo: JSON.stringify(orderInfo),
      agrInfo: JSON.stringify(answer.data ?? {}),
    }
    await redirectTo(pagePath('/packages/me/views/agreement/signSuc/signSuc', query))
  }

  return { title, orderInfo, strName, strIDNum, strMobile, isFilled, isBusy, sign: alone(send) }
})
