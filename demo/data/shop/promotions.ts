import { picture } from '../pictures'
import {
  activities,
  activityTypes,
  runningSlot,
  stopTimeOf,
  usualPrice,
  type Activity,
} from './activities'
import { productWithId } from './products'
import { yuan } from './records'

const first = (count: number, type: Activity['type']) =>
  activities.filter((activity) => activity.type === type).slice(0, count)

const offer = (activity: Activity) => ({
  id: activity.id,
  title: activity.title,
  price: yuan(activity.price),
  otPrice: yuan(usualPrice(activity)),
  image: productWithId(activity.productId)!.image,
})

export function seckill() {
  const { start, end } = runningSlot()
  return {
    productList: first(3, activityTypes.seckill).map(offer),
    secKillResponse: {
      time: `${start.format('HH:mm')},${end.format('HH:mm')}`,
      timeSwap: String(end.unix()),
      status: 2,
    },
  }
}

export const combination = () => ({
  productList: first(2, activityTypes.groupBuy).map((activity) => ({
    ...offer(activity),
    people: activity.people,
  })),
  avatarList: [1, 2, 3].map((seed) => picture('avatar', { seed })),
  totalPeople: 126,
})

export const bargain = () => ({
  productList: first(2, activityTypes.bargain).map((activity) => ({
    ...offer(activity),
    price: yuan(usualPrice(activity)),
    minPrice: yuan(activity.price),
    stopTime: stopTimeOf(activity),
  })),
  totalPeopleSuccess: 58,
})
