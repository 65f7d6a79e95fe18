/*
 * Draws a panel of common questions as one SVG string. An answer lies 46 below its question and
 * the pairs are 128 apart, so the third answer is at 462, within the height of 520.
 */
import { lettering, svg } from './svg'

const tips = [
  ['购买后在哪里上课？', '打开“学习”，在我的课程里就能找到。'],
  ['课程可以看几遍？', '有效期内不限次数，进度自动保存。'],
  ['遇到问题怎么办？', '在课程里提问，或者联系客服。'],
] as const

/** The picture that the operator shows below the description of every course. */
export const questionTips = () =>
  svg(
    750,
    520,
    '<rect width="750" height="520" rx="24" fill="#f4f6fa"/>',
    lettering('常见问题', 40, 76, { size: 36, weight: 700, fill: '#1f2637' }),
    ...tips.flatMap(([question, answer], place) => [
      lettering(question, 40, 160 + place * 128, { size: 30, weight: 600, fill: '#1f2637' }),
      lettering(answer, 40, 206 + place * 128, { size: 28, fill: '#5a6276' }),
    ]),
  )
