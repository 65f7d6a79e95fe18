import { majorWithId } from './data/majors'
import { noteSignIn } from './data/me/devices'
import { isPhone, memberNamed, memberWithId, register, smsCode, type Member } from './data/members'
import { schoolWithId } from './data/schools'
import { specialtyWithId } from './data/selfStudy'
import { joinPromoter } from './data/shop/promoter/people'

export type Asked = Partial<Record<string, string>>

/** The member who signs in, or what the service says instead. */
export type Outcome = Member | { code: number; msg: string; data?: unknown }

/** The WeChat accounts that are bound to a member, and those that wait to be. */
const boundAccounts = new Map<string, number>()
const waitingAccounts = new Map<string, string>()

const failed = (msg: string): Outcome => ({ code: 500, msg })

export function byPassword(asked: Asked, orgId: number): Outcome {
  const member = memberNamed(asked.userName)
  if (!member || member.password !== asked.password) return failed('账号或密码不正确')
  return enter(member, asked, orgId)
}

/** An unknown phone number registers a new member, with the major that is chosen on the phone. */
export function byPhone(asked: Asked, orgId: number): Outcome {
  const { phone = '', code } = asked
  if (!isPhone(phone)) return failed('手机号码不正确')
  if (code !== smsCode) return failed('验证码不正确')
  return enter(memberNamed(phone) ?? signUp(phone, asked, orgId), asked, orgId)
}

/** The registration page sends the inviter as `ownerUserId`, the app as `spreadPid`. */
function signUp(phone: string, { majorId, ownerUserId, spreadPid }: Asked, orgId: number) {
  // A self-study major comes without its region, and is stored like that.
  const major = majorWithId(majorId) ?? specialtyWithId(majorId)
  const member = register(phone, schoolWithId(orgId).id, major?.value)
  joinPromoter(member, ownerUserId || spreadPid)
  return member
}

export function byWeChat({ code }: Asked): Outcome {
  if (!code) return failed('缺少参数 code')
  const member = memberWithId(boundAccounts.get(code))
  if (member) return member
  return { code: 200, msg: '请绑定账号', data: { type: 'register', key: awaitBinding(code) } }
}

/** Returns a key. The next sign-in that sends it binds this WeChat account. */
export function awaitBinding(account: string) {
  const key = crypto.randomUUID()
  waitingAccounts.set(key, account)
  return key
}

/** Binds the WeChat account that waits under this key. */
function bindWeChat(key: string | undefined, member: Member) {
  const account = waitingAccounts.get(key ?? '')
  if (!account) return false
  boundAccounts.set(account, member.userId)
  return waitingAccounts.delete(key!)
}

function enter(member: Member, { key, deviceId, deviceName }: Asked, orgId: number): Outcome {
  if (deviceId && !member.devices.includes(deviceId)) {
    if (member.devices.length >= (member.deviceLimit ?? Infinity))
      return { code: 10406, msg: '登录设备已达上限' }
    member.devices.push(deviceId)
  }
  if (deviceId) noteSignIn(deviceId, deviceName)
  if (key && !bindWeChat(key, member)) return failed('微信授权已过期，请重新授权')
  if (member.organisations.includes(orgId)) member.orgDeptId = orgId
  return member
}
