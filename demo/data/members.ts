export interface Member {
  userId: number
  account: string
  phonenumber: string
  password: string
  nickname: string
  avatar: string
  orgDeptId: number
  majorId: number | null
  majorObject: Record<string, unknown> | null
  [field: string]: unknown
}

/** The accounts that the README names. */
export const members: Member[] = [
  {
    userId: 1001,
    account: 'xiaoman',
    phonenumber: '13800138000',
    password: 'Learn2027',
    nickname: '林小满',
    avatar: '',
    orgDeptId: 697,
    majorId: 11,
    majorObject: null,
    level: 1,
    nowMoney: '128.00',
    integral: 860,
  },
]

const tokens = new Map<string, Member>()

export const memberOfToken = (token = '') => tokens.get(token)

export function grantToken(member: Member) {
  const token = crypto.randomUUID()
  tokens.set(token, member)
  return token
}

export const endToken = (token: string) => tokens.delete(token)
