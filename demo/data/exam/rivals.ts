import type { Member } from '../members'
import { picture } from '../pictures'

const names = '一路向北 李思远 考证的猫 王建国 晚风 陈晓雯 今年必过 赵磊 小橙子 周敏 孙浩然'.split(
  ' ',
)

/** The other learners in a ranking. Some have no picture or show no name. */
export const rivals = (count: number) =>
  Array.from({ length: count }, (_, place) => ({
    avatar: place % 7 === 5 ? null : picture('avatar', { seed: place }),
    nickName: place % 13 === 8 ? null : (names[place] ?? `学员${3017 + place * 131}`),
  }))

export const asRanked = ({ avatar, nickname }: Member) => ({ avatar, nickName: nickname })
