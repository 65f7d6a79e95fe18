/*
 * Loads one application for studying again and shapes it for its page. The treatyId from the
 * page's query selects it, and read turns the answer into labelled facts, a list of proof
 * pictures, the status and the reply.
 */
import type { Fact } from '@/components/layout/FactList.vue'
import { agreementService } from '@/domain/agreement/agreementApi'
import type { AgreementText, Treaty } from '@/domain/agreement/types'
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { withoutSeconds } from '@/util/dates'

interface Details {
  agreement?: AgreementText
  memberAgreement?: Treaty & {
    examArea?: string
    applyTime?: string
    /** The addresses of the proofs, joined with commas. */
    certificate?: string | null
    /** The school's reply. */
    remark?: string
  }
}

const getData = memberCall<Details>(`${agreementService}/getReSignInfo`)

function read({ data }: { data?: Details }) {
  // Without a memberAgreement there is no application to show, so the result is undefined and not
  // a list of empty facts.
  if (!data?.memberAgreement) return undefined
  const { status, remark, certificate, ...applied } = data.memberAgreement
  const facts: Fact[] = [
    ['协议名称', data.agreement?.title],
    ['申请姓名', applied.name],
    ['手机号码', applied.phonenumber],
    ['身份证号', applied.cardNumber],
    ['考试地区', applied.examArea],
    ['申请时间', withoutSeconds(applied.applyTime)],
  ]
  // Splitting an empty text gives one empty address, which the filter removes: 'a,,b' becomes two
  // addresses, and null becomes an empty list.
  return { status, remark, facts, imageArr: certificate?.split(',').filter(Boolean) ?? [] }
}

export const resignDetailsModule = definePageModule('resignDetailsModule', (page) => {
  const store = useRootStore()
  const { treatyId } = page.query
  // The user ID is read at each request, but treatyId stays the one with which the page was
  // opened.
  const ask = async () =>
    treatyId ? getData({ userId: store.uid, treatyId }, silent) : nothingToAsk()
  return { application: loadable(ask, { read, about: () => [store.uid] }) }
})
