import { dayAhead, now } from '../../dates'

const known = new Map([
  ['xiaoman-phone', { deviceName: 'iPhone-OS 17_5', createTime: dayAhead(-2, '21:14:08') }],
  ['xiaoman-tablet', { deviceName: 'iPad-OS 16_7', createTime: dayAhead(-19, '08:32:40') }],
])

export function noteSignIn(deviceId: string, deviceName = '') {
  known.set(deviceId, { deviceName, createTime: now() })
}

/** A member's phones and tablets, and a sign-in on the web site, which is not counted as one. */
export const deviceRows = (deviceIds: string[]) => [
  ...deviceIds.map((deviceId) => ({ deviceId, ...known.get(deviceId), loginType: 1 })).toReversed(),
  { deviceId: 'web', deviceName: '电脑网页版', createTime: dayAhead(-5), loginType: 2 },
]
