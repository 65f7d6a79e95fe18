import { reactive, ref } from 'vue'
import { getInvoice, stateOf, type InvoiceRecord } from '@/domain/invoice/invoice'
import { toast } from '@/platform/feedback'
import { silent } from '@/request/school/calls'
import { directMemberCall } from '@/request/school/directCall'
import { doubtAbout } from '@/request/outcome/doubt'
import { failureOf, goodAnswer, isGood } from '@/request/outcome/failure'
import { useDeed } from '@/request/outcome/useDeed'
import type { Id } from '@/store/types'
import { oneAtATime } from '@/util/oneAtATime'
import { emptyForm, type InvoiceApplication } from './invoiceForm'

/** Bypasses the request layer, which would add the school and retry. */
async function applyForInvoice(data: InvoiceApplication) {
  const answer = await directMemberCall('/api-pro/school/member/invoice/apply', {
    method: 'POST',
    data,
  })
  if (isGood(answer)) return answer
  throw failureOf(answer, '申请失败')
}

async function appliedOrder(orderId: Id) {
  const { data } = await goodAnswer(getInvoice({}, silent))
  return data?.find((record) => record.orderId == orderId && stateOf(record).offers !== 'apply')
}

/** The application form and its request, which continues if the learner closes the form. */
export function useApplying(accepted: () => unknown) {
  /** The record whose form shows, or showed last. */
  const record = ref<InvoiceRecord>()
  /** Stays when the popup closes, so that the learner can continue with the same order. */
  const form = ref(emptyForm())
  const isOpen = ref(false)
  const { isBusy, alone } = oneAtATime()

  /** Call this once the school has the application. */
  function being(orderId: Id) {
    // The form may belong to another order by now.
    if (record.value?.orderId == orderId) {
      isOpen.value = false
      form.value = emptyForm()
    }
    return accepted()
  }

  const deed = useDeed(doubtAbout<Id>('invoice'), {
    ask: appliedOrder,
    ended: accepted,
    learnt: (applied) => (applied ? being(applied.orderId) : toast('申请失败')),
  })

  function open(chosen: InvoiceRecord) {
    if (chosen.orderId != record.value?.orderId) form.value = emptyForm()
    record.value = chosen
    isOpen.value = true
  }

  const send = alone(async (application: InvoiceApplication) => {
    const { orderId } = application
    if (await deed.send(orderId, () => applyForInvoice(application))) void being(orderId)
  })

  return reactive({ record, form, isOpen, isBusy, deed, open, send })
}
