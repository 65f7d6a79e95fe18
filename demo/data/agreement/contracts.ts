import { dayAhead } from '../../dates'

export interface Contract {
  userId: number
  recordId: number
  contractId: number
  templateId: number
  contractName: string
  productName: string
  /**
   * The home tab asks for this contract at every return. The school only does this if the contract
   * is urgent, or if its member has opened it without signing.
   */
  isPressing?: boolean
  signTime?: string
  /** The handwritten name as a picture, in a data URL. */
  signProof?: string
}

type Line = [userId: number, contractName: string, productName: string, state?: Partial<Contract>]

const table: Line[] = [
  [1004, '职业技能培训服务合同', '健康管理师 全程班', { isPressing: true }],
  [1001, '职业技能培训服务合同', '消防设施操作员 实操专项班'],
  [1001, '线下实训安全责任书', '健康管理师 实操技能班'],
  [
    1001,
    '考试代报名委托合同',
    '消防设施操作员 理论精讲班',
    { signTime: dayAhead(-52, '10:24:08') },
  ],
]

export const contracts = table.map(
  ([userId, contractName, productName, state], place): Contract => ({
    userId,
    recordId: 9001 + place,
    contractId: 71 + place,
    templateId: 7,
    contractName,
    productName,
    ...state,
  }),
)

export const contractsOf = (userId: number, state: 'waiting' | 'signed') =>
  contracts
    .filter(
      (contract) => contract.userId === userId && !contract.signTime === (state === 'waiting'),
    )
    .map(({ signProof: _signProof, ...listed }) => listed)
