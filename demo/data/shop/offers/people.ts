import type { Member } from '../../members'
import { picture } from '../../pictures'

export type Person = Pick<Member, 'userId' | 'nickname' | 'avatar'>

const names =
  '周一凡 陈晓雨 赵启航 孙悦然 吴思远 郑小禾 王梓轩 冯静怡 许知夏 韩立冬 曹安然 邓嘉树'.split(' ')

/** Other learners, who take part in activities but never sign in. The first has the id 2000. */
export const stranger = (number: number): Person => ({
  userId: 2000 + number,
  nickname: names[number % names.length]!,
  avatar: picture('avatar', { seed: number }),
})

export const strangers = (count: number, from = 0) =>
  Array.from({ length: count }, (_, place) => stranger(from + place))
