/*
 * Decides what an entry in the agreement lists shows and where its buttons lead. Entries come in
 * two kinds, and isAgreement tells them apart before fields of either kind are read. The functions
 * keep no state and only turn an entry into a title, a yes or no, labelled lines or a page path.
 */
import { signedCopyPath, signingPath } from '@/domain/agreement/agreementPaths'
import { signerFacts } from '@/domain/agreement/facts'
import { restudyStates } from '@/domain/agreement/restudy/restudyStates'
import { isAgreement } from '@/domain/agreement/signable'
import type { Agreement, AgreementEntry, Contract } from '@/domain/agreement/types'
import type { Fact } from '@/components/layout/FactList.vue'
import { pagePath } from '@/platform/pages'
import { withoutSeconds } from '@/util/dates'

export const titleOf = (entry: AgreementEntry) =>
  isAgreement(entry) ? entry.title : entry.contractName

/**
 * The loose comparison also matches numbers that arrive as text, such as '1'. A missing agreement
 * matches neither status, so then isReSign alone decides.
 */
export const offersRestudy = ({ isReSign, agreement }: Agreement) =>
  isReSign == 1 ||
  agreement?.status == restudyStates.underReview ||
  agreement?.status == restudyStates.refused

export const isStudiedAgain = ({ agreement }: Agreement) =>
  agreement?.treatyType == 2 && agreement.status == restudyStates.approved

export function factsOf(entry: AgreementEntry): Fact[] {
  if (!isAgreement(entry))
    return [
      ['报名课程：', entry.productName],
      ['签署时间：', withoutSeconds(entry.signTime)],
    ]
  const { agreement, member, orderDetailVo } = entry
  // The member's ID number has to come after the spread, or the agreement's own cardNumber would
  // win. An empty text stands for a missing one, so that the filter below drops its line.
  const signer = signerFacts(member?.userName, {
    ...agreement,
    cardNumber: member?.cardNumber ?? '',
  })
  const facts: Fact[] = [
    ...signer,
    ['报名课程：', orderDetailVo?.productName],
    ['购买时间：', withoutSeconds(orderDetailVo?.payTime || orderDetailVo?.createTime)],
    ['签署时间：', withoutSeconds(agreement?.createTime)],
  ]
  // Only the ID number and the purchase time disappear when empty. Other lines keep their label
  // without a value.
  return facts.filter(([label, value]) => value || !['身份证号：', '购买时间：'].includes(label))
}

const contractPath = ({ contractId, templateId, recordId }: Contract) =>
  pagePath('/packages/home/pages/signView/signView', { contractId, templateId, recordId })

/**
 * A contract opens the same page for signing and for viewing; an agreement has a separate path for
 * each.
 */
export const pathToSign = (entry: AgreementEntry) =>
  isAgreement(entry) ? signingPath(entry.orderDetailVo?.orderId) : contractPath(entry)

export const pathToView = (entry: AgreementEntry) =>
  isAgreement(entry)
    ? signedCopyPath(entry.agreement ?? {}, entry.orderDetailVo ?? {}, entry.member?.userName)
    : contractPath(entry)

/** Opens the learner's application, or the form for one if there is none. */
export function pathToRestudy({ agreement, member, orderDetailVo }: Agreement) {
  const { treatyId, name, status } = agreement ?? {}
  // A status of null becomes 0 and a missing one NaN, so both go on to the form. Status 1, 2 or 3
  // opens the details.
  if (Number(status) > 0)
    return pagePath('/packages/me/views/agreement/resignDetails/resignDetails', { treatyId })
  const { cardNumber, province, city, area, phonenumber } = member ?? {}
  const { orderId, productName: courseName } = orderDetailVo ?? {}
  const query = {
    name,
    cardNumber,
    courseName,
    province,
    city,
    area,
    treatyId,
    orderId,
    phonenumber,
  }
  return pagePath('/packages/me/views/agreement/resign/resign', query)
}
