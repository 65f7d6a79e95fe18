/*
 * Places emoji pictures from an icon package into SVG drawings and picks a fitting one for a
 * title. `illustration` wraps the picture's body in a group that moves and scales it.
 * `illustrationFor` returns just a name, which can be passed to `illustration`.
 */
import { createRequire } from 'node:module'

type IconSet = { icons: Record<string, { body: string }> }

const { icons }: IconSet = createRequire(import.meta.url)(
  '@iconify-json/fluent-emoji-flat/icons.json',
)

/** Draws an illustration into a square of this size. */
export function illustration(name: string, x: number, y: number, size: number, opacity = 1) {
  // An unknown name gives an empty group, not an error.
  const body = icons[name]?.body ?? ''
  // A picture is 32 units wide, so a size of 120 needs a scale of 3.75.
  const place = `translate(${x} ${y}) scale(${size / 32})`
  return `<g transform="${place}" opacity="${opacity}">${body}</g>`
}

/** The illustration for a title. The first match counts. */
const subjects: [words: RegExp, name: string][] = [
  [/报警|警示|应急/, 'bell'],
  [/冲刺|密训|押题/, 'rocket'],
  [/通关|成绩|证书|合格/, 'trophy'],
  [/零基础|入门/, 'seedling'],
  [/督学|每周/, 'alarm-clock'],
  [/刷题|习题|五道题|错题/, 'memo'],
  [/提分/, 'chart-increasing'],
  [/规划|指南/, 'compass'],
  [/答疑|交流/, 'speech-balloon'],
  [/讲座/, 'studio-microphone'],
  [/教材|图书|真题|教程/, 'books'],
  [/报名|时间|日程/, 'spiral-calendar'],
  [/优惠|福利|领取|礼|送/, 'wrapped-gift'],
  [/案例|法规|法学|政策|新规/, 'balance-scale'],
  [/实操|技能比武|保养/, 'hammer-and-wrench'],
  [/消防|火灾|灭火/, 'fire-extinguisher'],
  [/营养|膳食/, 'green-salad'],
  [/心理|咨询/, 'brain'],
  [/养老|照护/, 'person-in-manual-wheelchair'],
  [/保育|早期|照料|学前/, 'teddy-bear'],
  [/护理|健康|康复|医/, 'stethoscope'],
  [/人力|招聘|薪酬|管理/, 'briefcase'],
  [/电子|计算机|数据|网店/, 'laptop'],
  [/汉语|文学|新闻|英语|写作/, 'open-book'],
]

export function illustrationFor(title: string, about = '') {
  // The two words may be split between title and `about`. This goes before the table, where 实操
  // comes ahead of 消防 and would win.
  if (/实操.*消防|消防.*实操/.test(title + about)) return 'fire-engine'
  const fits = (text: string) => subjects.find(([words]) => words.test(text))?.[1]
  // `about` counts only when nothing fits the title, even if its match is higher in the table.
  return fits(title) ?? fits(about) ?? 'graduation-cap'
}
