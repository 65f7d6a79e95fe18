/*
 * Lists the member's invoices by status and order number, and cancels single ones. A search copies
 * both inputs into `searched`, and the list reads only that copy, so the loads after a
 * cancellation or an application repeat the same question.
 */
import { ref } from 'vue'
import { getInvoice, invoiceStates, type InvoiceRecord } from '@/domain/invoice/invoice'
import { definePageModule } from '@/platform/pages'
import { memberDeed, silent } from '@/request/school/calls'
import { isGood, isUnheard } from '@/request/outcome/failure'
import { loadable } from '@/request/load/loadable'
import { tellFailure } from '@/request/outcome/tellFailure'
import { searchWord, unspaced } from '@/util/plainText'
import { useApplying } from './apply/useApplying'

const cancel = memberDeed('/api-pro/school/member/invoice/cancel', 'POST', 'form')

const all = -1

/**
 * A state's position in `invoiceStates` is the `applyStatus` sent to the service, so the order of
 * that list matters.
 */
export const orderOptions = [
  { value: all, text: '全部' },
  ...invoiceStates.map(({ text }, value) => ({ value, text })),
]

export const myInvoiceModule = definePageModule('myInvoiceModule', () => {
  const applyStatus = ref<number>()
  const orderNo = ref('')

  /** The last search. A reload repeats it and ignores a number that the learner is still typing. */
  let searched: Parameters<typeof getInvoice>[0] = {}
  const list = loadable(() => getInvoice(searched, silent))

  function search() {
    const status = applyStatus.value === all ? undefined : applyStatus.value
    searched = { applyStatus: status, orderNo: unspaced(searchWord(orderNo.value)) || undefined }
    return list.load()
  }

  async function cancelInvoice({ id, orderId }: InvoiceRecord) {
    const answer = await cancel({ id, orderId }, silent)
    if (!isGood(answer)) tellFailure(answer)
    // A lost answer may hide a cancellation that went through, so the list loads then as well.
    // After a plain refusal it stays as it is.
    if (isGood(answer) || isUnheard(answer)) await list.load()
  }
  return { applyStatus, orderNo, list, search, applying: useApplying(list.load), cancelInvoice }
})
