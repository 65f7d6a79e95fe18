/** The password of every account below. */
export const demoPassword = 'Learn2027'

/** The code in every text message. */
export const smsCode = '202727'

export const isPhone = (text: string) => /^1[3-9]\d{9}$/.test(text)

export interface Member {
  userId: number
  account: string
  phonenumber: string
  password: string
  nickname: string
  avatar: string
  /** The school that the member has signed in to, one of `organisations`. */
  orgDeptId: number
  organisations: number[]
  /** For a self-study major, this is its id in the member's region. */
  majorId: number | null
  /** The ids of the majors that the member plans to take. */
  favourites: number[]
  devices: string[]
  /** How many devices can sign in. The school refuses any further one. */
  deviceLimit?: number
  level: number
  nowMoney: string
  brokeragePrice: string
  integral: number
  /** The promoter who brought the member, and when. */
  spreadPid?: number
  spreadTime?: string
  [field: string]: unknown
}

type Given = Partial<Member> & Pick<Member, 'userId' | 'nickname'>

const member = (given: Given): Member => ({
  account: '',
  phonenumber: '',
  password: demoPassword,
  avatar: `/demo/pictures/avatar.svg?seed=${given.userId}`,
  orgDeptId: given.organisations?.[0] ?? 697,
  organisations: [697],
  majorId: null,
  favourites: [],
  devices: [],
  level: 1,
  nowMoney: '0.00',
  brokeragePrice: '0.00',
  integral: 0,
  ...given,
})

/** The accounts that the README lists. */
export const members: Member[] = [
  // An ordinary learner with majors, courses, money and points.
  member({
    userId: 1001,
    account: 'xiaoman',
    phonenumber: '13800138000',
    nickname: '林小满',
    realName: '林小满',
    majorId: 11,
    favourites: [11, 21, 22, 222],
    devices: ['xiaoman-tablet', 'xiaoman-phone'],
    vip: true,
    level: 2,
    nowMoney: '128.00',
    brokeragePrice: '36.50',
    integral: 860,
  }),
  // Has not chosen anything yet.
  member({ userId: 1002, account: 'xinren', phonenumber: '13800138001', nickname: '新同学' }),
  // Takes the self-study exam: 汉语言文学 in 湖南.
  member({
    userId: 1003,
    account: 'zixue',
    phonenumber: '13800138002',
    nickname: '苏自勤',
    majorId: 101001,
    favourites: [101001, 11],
    vip: true,
  }),
  // Belongs to two schools and a branch, and has to choose one when signing in.
  member({
    userId: 1004,
    account: 'liangxiao',
    phonenumber: '13800138003',
    nickname: '何两校',
    organisations: [697, 705, 706],
    majorId: 21,
    favourites: [21],
    vip: true,
    level: 3,
    subscribe: true,
  }),
  // Has used up the allowed number of devices, so the school refuses a new one.
  member({
    userId: 1005,
    account: 'shebei',
    phonenumber: '13800138004',
    nickname: '方满额',
    devices: ['old-phone', 'old-tablet'],
    deviceLimit: 2,
  }),
  // Has no phone number yet.
  member({ userId: 1006, account: 'wuhao', nickname: '唐无号', majorId: 22, favourites: [22] }),
  // Guests use this account to try the app while it is in store review.
  member({ userId: 1000, account: 'youke', nickname: '游客', organisations: [708, 697] }),
  // Learns at the school that takes no online payment.
  member({
    userId: 999,
    account: 'xianxia',
    nickname: '石线下',
    organisations: [709],
    majorId: 11,
    favourites: [11],
  }),
  // A brother and sister who share a phone but learn at two schools. She has no major yet.
  member({
    userId: 996,
    account: 'gege',
    phonenumber: '13800138005',
    nickname: '向大哥',
    organisations: [702],
    majorId: 21,
    favourites: [21],
  }),
  member({
    userId: 997,
    account: 'meimei',
    phonenumber: '13800138006',
    nickname: '向小妹',
    organisations: [707],
  }),
  // The school has entered him for every timed exam, so he has one in each state.
  member({ userId: 998, account: 'kaosheng', nickname: '高考生', majorId: 11, favourites: [11] }),
]

export const memberWithId = (userId?: number) => members.find((known) => known.userId === userId)

/** Members sign in with their account name or their phone number. */
export const memberNamed = (name = '') =>
  members.find(({ account, phonenumber }) => name && [account, phonenumber].includes(name))

export function register(phonenumber: string, orgDeptId: number, majorId: number | null = null) {
  const userId = Math.max(...members.map((known) => known.userId)) + 1
  const nickname = `学员${phonenumber.slice(-4)}`
  const registered = member({ userId, phonenumber, nickname, majorId, organisations: [orgDeptId] })
  members.push(registered)
  return registered
}

/** The member as the services send it, without the password. */
export function memberRecord(
  { password: _password, organisations: _organisations, devices: _devices, ...shown }: Member,
  selfStudyMajor: object | undefined,
) {
  return { ...shown, phone: shown.phonenumber, majorObject: selfStudyMajor ?? null }
}
