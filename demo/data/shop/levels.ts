import type { Member } from '../members'
import { picture } from '../pictures'
import { movementsOf, sumOf } from './wallet'

export const levels = [
  { name: '青铜学员', experience: 0, badge: '3rd-place-medal' },
  { name: '白银学员', experience: 200, badge: '2nd-place-medal' },
  { name: '黄金学员', experience: 600, badge: '1st-place-medal' },
  { name: '铂金学员', experience: 1500, badge: 'crown' },
  { name: '钻石学员', experience: 3000, badge: 'gem-stone' },
]

/** What the member's record says of the level. */
export function standingOf(member: Member) {
  const experience = sumOf(movementsOf(member, 'experience'))
  const { name, badge } = levels.findLast((level) => level.experience <= experience) ?? levels[0]!
  return { experience, vipName: name, vipIcon: picture('symbol', { name: badge }) }
}
