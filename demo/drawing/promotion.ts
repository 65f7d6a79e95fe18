import { illustration } from './illustrations'
import { ground, lettering, svg } from './svg'

type Asked = Partial<Record<string, string>>

export const invitations = [
  ['一起学 一起过', '好课分享给最想上岸的你', 'graduation-cap', '#37a2f5', '#2b4fd8'],
  ['今年 把证拿下', '名师带学，每天进步一点', 'trophy', '#ff9a3d', '#f0566a'],
  ['从零开始也不晚', '零基础直达班等你来', 'seedling', '#35b566', '#1f8f8a'],
  ['考前冲刺不孤单', '十天密训，陪你到最后', 'rocket', '#8b5cf6', '#b61fc9'],
  ['新同学有好礼', '注册即可领取新人券', 'wrapped-gift', '#f0566a', '#c8318f'],
] as const

/** The background of a promoter's poster. The code and the name go on the card at the bottom. */
export function invitation({ number }: Asked) {
  const [title, line, thing, from, to] = invitations[Number(number)] ?? invitations[0]
  return svg(
    750,
    1190,
    ground(750, 1190, [from, to]),
    lettering(title, 375, 190, { size: 80, weight: 700, anchor: 'middle' }),
    lettering(line, 375, 264, { size: 34, anchor: 'middle', opacity: 0.9 }),
    '<circle cx="375" cy="575" r="240" fill="#fff" opacity=".22"/>',
    illustration(thing, 215, 415, 320),
    '<rect x="84" y="899" width="582" height="192" rx="28" fill="#fff"/>',
    // This is pale, because a long name runs over it.
    illustration(thing, 500, 915, 160, 0.3),
    lettering('长按识别二维码', 270, 1058, { size: 24, fill: '#687084' }),
  )
}

/** The picture at the top of the lottery page. */
export const lottery = () =>
  svg(
    702,
    220,
    ground(702, 220, ['#ff9a3d', '#f0566a']),
    '<circle cx="580" cy="110" r="150" fill="#fff" opacity=".18"/>',
    lettering('学习有礼 天天抽', 44, 104, { size: 50, weight: 700 }),
    lettering('好课、好物、积分等你来拿', 44, 156, { size: 26, opacity: 0.92 }),
    illustration('party-popper', 505, 35, 150),
  )
