import { movePoints, noteMovement } from '../wallet'
import type { Order } from './records'

const pointsOf = ({ price }: Order) => Math.floor(price.toPay)
const experienceOf = ({ price }: Order) => Math.floor(price.toPay / 3)

/** The rewards that the points page and the member centre promise to buyers. */
export function rewardBuyer(order: Order) {
  const { member } = order
  if (pointsOf(order)) movePoints(member, pointsOf(order), '购买商品奖励')
  if (experienceOf(order)) noteMovement(member, 'experience', experienceOf(order), '购买商品')
}

/** Takes no more points than the member still has. */
export function takeRewardBack(order: Order) {
  const { member } = order
  const points = Math.min(pointsOf(order), member.integral)
  if (points) movePoints(member, -points, '订单退款')
  if (experienceOf(order)) noteMovement(member, 'experience', -experienceOf(order), '订单退款')
}
