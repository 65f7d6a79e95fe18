import dayjs from 'dayjs'
import { productWithId } from './products'

export const activityTypes = { seckill: '1', bargain: '2', groupBuy: '3' } as const

/** A product at a special price, for a while. */
export interface Activity {
  id: number
  type: '1' | '2' | '3'
  productId: number
  title: string
  /** What is paid in the end: of a bargain, the lowest price. */
  price: number
  /** How many it may still sell. */
  quota: number
  /** Who buy together, or have to help. */
  people: number
}

type Row = [id: number, productId: number, title: string, price: number, people?: number]

const ofType = (type: Activity['type'], ...rows: Row[]) =>
  rows.map(([id, productId, title, price, people = 1]): Activity => ({
    id,
    type,
    productId,
    title,
    price,
    quota: 50,
    people,
  }))

export const activities = [
  ...ofType(
    activityTypes.seckill,
    [7101, 511502, '考前十天冲刺密训营', 199],
    [7102, 511402, '历年真题详解', 19.9],
    [7103, 511505, '题海刷题营', 99],
    [7104, 1501, '消防考点速记卡片', 9.9],
    [7105, 4101, '降噪听课耳机', 99],
  ),
  ...ofType(
    activityTypes.bargain,
    [7301, 511504, '全年督学班：含教材、题库与考前模考', 1999, 10],
    [7302, 521402, '健康管理师历年真题详解', 9.9, 3],
    [7303, 4201, '无频闪护眼台灯', 59, 5],
    [7304, 4101, '降噪听课耳机', 79, 8],
    [7305, 511502, '考前十天冲刺密训营', 159, 6],
  ),
  ...ofType(
    activityTypes.groupBuy,
    [7201, 511501, '消防设施操作员全程通关班', 980, 3],
    [7202, 521503, '健康管理师零基础直达班', 1580, 5],
    [7203, 1203, '心理咨询师基础培训教程', 59, 2],
    [7204, 4101, '降噪听课耳机', 119, 3],
    [7205, 511502, '考前十天冲刺密训营', 299, 2],
  ),
]

/** One school sells nothing at a special price and gives out no coupons. */
export const isQuietSchool = (orgId: unknown) => orgId == 704

export const activitiesOf = (productId: number, orgId: unknown) =>
  isQuietSchool(orgId) ? [] : activities.filter((activity) => activity.productId === productId)

/** What the product costs without the activity. */
export function usualPrice({ productId }: Activity) {
  const { skus } = productWithId(productId)!
  return (skus.find((sku) => `5${sku.relevanceCourseId}` === String(productId)) ?? skus[0]!).price
}

/** Seckills run in slots of two hours, one after the other. */
export function runningSlot() {
  const start = dayjs()
    .startOf('hour')
    .subtract(dayjs().hour() % 2, 'hour')
  return { start, end: start.add(2, 'hour') }
}
