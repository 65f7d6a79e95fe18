import { own } from '../../course/ownership'
import type { Member } from '../../members'
import { picture } from '../../pictures'
import { give } from '../coupons'
import { moveBalance, movePoints } from '../wallet'

export interface Prize {
  id: number
  name: string
  image: string
  /** 1 nothing, 2 points, 3 money, 5 a coupon, 6 goods. */
  type: number
  relevanceCourseId?: number
  prompt: string
  /** Gives the prize to the winner at once, unless the shop has to send it. */
  handOver?: (member: Member) => unknown
}

const title = '抽奖获得'
const courseId = 11107
const coupon = {
  id: 671,
  name: '抽奖满减券',
  money: 20,
  minPrice: 100,
  useType: 1,
  scope: [],
  day: 30,
  left: 0,
}

type Kind = Omit<Prize, 'id' | 'name' | 'image'>

const goods: Kind = { type: 6, prompt: '恭喜中奖！填写收货信息后为你寄出' }
const points = (amount: number): Kind => ({
  type: 2,
  prompt: '恭喜中奖！积分已到账',
  handOver: (member) => movePoints(member, amount, title),
})

const cells: [name: string, symbol: string, Kind][] = [
  ['50积分', 'coin', points(50)],
  ['定制双肩包', 'backpack', goods],
  [
    '满100减20券',
    'admission-tickets',
    {
      type: 5,
      prompt: '恭喜中奖！已放入我的优惠券',
      handOver: ({ userId }) => give(userId, coupon),
    },
  ],
  ['听课耳机', 'headphone', goods],
  ['谢谢参与', 'four-leaf-clover', { type: 1, prompt: '差一点点，再试一次吧' }],
  ['10积分', 'coin', points(10)],
  [
    '精品录播课',
    'books',
    {
      type: 6,
      relevanceCourseId: courseId,
      prompt: '恭喜中奖！已加入我的课程',
      handOver: ({ userId }) => own(userId, courseId),
    },
  ],
  [
    '2元余额',
    'red-envelope',
    {
      type: 3,
      prompt: '恭喜中奖！余额已到账',
      handOver: (member) => moveBalance(member, 2, title),
    },
  ],
]

/** The prizes in the order of the ring. */
export const prizes = cells.map(([name, symbol, kind], cell): Prize => ({
  id: 901 + cell,
  name,
  image: picture('symbol', { name: symbol }),
  ...kind,
}))

export const needsSending = ({ type, relevanceCourseId }: Prize) => type === 6 && !relevanceCourseId
