/*
 * Builds the three promotion blocks from the shared list of activities. Each takes the first few
 * of its kind and gives them a common shape through offer, then adds or replaces fields. Prices go
 * out as texts.
 */
import { picture } from '../pictures'
import {
  activities,
  runningSlot,
  stopTimeOf,
  usualPrice,
  type Activity,
  type ActivityKind,
} from './activities'
import { productWithId } from './products'
import { yuan } from './records'

const first = (count: number, kind: ActivityKind) =>
  activities.filter((activity) => activity.kind === kind).slice(0, count)

const offer = (activity: Activity) => ({
  id: activity.id,
  title: activity.title,
  price: yuan(activity.price),
  otPrice: yuan(usualPrice(activity)),
  image: productWithId(activity.productId)!.image,
})

export function seckill() {
  // The label and the end come from one reading of the slot, so they belong together. The end is
  // sent as Unix seconds in a text.
  const { start, end } = runningSlot()
  return {
    productList: first(3, 'seckill').map(offer),
    secKillResponse: {
      time: `${start.format('HH:mm')},${end.format('HH:mm')}`,
      timeSwap: String(end.unix()),
      status: 2,
    },
  }
}

export const combination = () => ({
  productList: first(2, 'groupBuy').map((activity) => ({
    ...offer(activity),
    people: activity.people,
  })),
  avatarList: [1, 2, 3].map((seed) => picture('avatar', { seed })),
  totalPeople: 126,
})

/**
 * The price replaces the one from offer, so it must follow the spread: bargaining starts at the
 * usual price and ends at the activity's.
 */
export const bargain = () => ({
  productList: first(2, 'bargain').map((activity) => ({
    ...offer(activity),
    price: yuan(usualPrice(activity)),
    minPrice: yuan(activity.price),
    stopTime: stopTimeOf(activity),
  })),
  totalPeopleSuccess: 58,
})
