import type { Member } from '../members'
import { picture } from '../pictures'
import { movementsOf, sumOf } from './wallet'

/** The first three have the same names as the badges on the me tab. */
export const levels = [
  { name: '普通会员', experience: 0, badge: '2nd-place-medal' },
  { name: '黄金会员', experience: 200, badge: '1st-place-medal' },
  { name: '钻石会员', experience: 600, badge: 'gem-stone' },
  { name: '至尊会员', experience: 1500, badge: 'crown' },
  { name: '荣耀会员', experience: 3000, badge: 'trophy' },
]

/** The fields of a member's record that show the level. */
export function standingOf(member: Member) {
  const experience = sumOf(movementsOf(member, 'experience'))
  const { name, badge } = levels.findLast((level) => level.experience <= experience) ?? levels[0]!
  return { experience, vipName: name, vipIcon: picture('symbol', { name: badge }) }
}
