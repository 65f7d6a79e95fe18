import { dayAhead } from '../../dates'

const agreement = (userId: number, orderId: number, productName: string, daysLeft: number) => ({
  userId,
  title: `${productName}学习协议`,
  agreementEndTime: dayAhead(daysLeft).slice(0, 10),
  orderDetailVo: { orderId, productName },
})

/** Study agreements that wait for a signature, each for one course order. */
export const waitingAgreements = [
  agreement(1001, 5002, '消防设施操作员 协议保障班', 180),
  agreement(1001, 5007, '健康管理师 精讲班', -20),
]

/** Contracts that wait for a signature. The home tab asks for the first at every return. */
export const waitingContracts = [
  {
    userId: 1004,
    recordId: 9001,
    contractId: 71,
    templateId: 7,
    contractName: '职业技能培训服务合同',
    productName: '健康管理师 全程班',
  },
]

export const ofMember = <Entry extends { userId: number }>(entries: Entry[], userId: number) =>
  entries.filter((entry) => entry.userId === userId)
