import { hoursAgo, now } from '../../../dates'
import { members, memberWithId, type Member } from '../../members'
import { stranger, type Person } from '../offers/people'

export type Promoted = Person & Pick<Member, 'spreadPid' | 'spreadTime'>

const names = (
  '木棉 一路向北 李思远 考证的猫 王建国 晚风 陈晓雯 今年必过 赵磊 小橙子 周敏 孙浩然 阿岚 ' +
  '何以安 白露 刘一鸣 上岸的鱼 张若溪 南山 郭子涵 半夏 罗文博 星河 宋佳宁 麦子 蒋雨桐 ' +
  '青禾 沈亦舟 元气满满 杜明轩 小满的同桌 叶知秋 橘子汽水 潘乐怡'
).split(' ')

/** Learners who never sign in, each with a name of their own. */
export const learners = names.map((nickname, place) => ({ ...stranger(100 + place), nickname }))

const firstLevel = 26

/** 林小满 has brought the first of these, and three of those have brought the others. */
export const earlierPeople: Promoted[] = learners.map((learner, place) => ({
  ...learner,
  spreadPid: place < firstLevel ? 1001 : learners[22 + (place % 3)]!.userId,
  spreadTime: hoursAgo(30 + (place % firstLevel) * 173.3),
}))

/** The people whom a promoter has brought, newest first. */
export const peopleOf = ({ userId }: Person): Promoted[] =>
  [...members.toReversed(), ...earlierPeople].filter(({ spreadPid }) => spreadPid === userId)

export const secondLevelOf = (promoter: Person) => peopleOf(promoter).flatMap(peopleOf)

/**
 * A member keeps the first promoter, and never joins someone whom they have brought themselves.
 * Returns false if there is no such promoter.
 */
export function joinPromoter(member: Member, promoterId: unknown) {
  const promoter = memberWithId(Number(promoterId))
  if (!promoter || promoter === member) return false
  if (!member.spreadPid && promoter.spreadPid !== member.userId)
    Object.assign(member, { spreadPid: promoter.userId, spreadTime: now() })
  return true
}
