import dayjs from 'dayjs'
import { productWithId } from './products'

export type ActivityKind = 'seckill' | 'bargain' | 'groupBuy'

/** A product that is sold at a special price for a while. */
export interface Activity {
  id: number
  kind: ActivityKind
  productId: number
  title: string
  /** The price that buyers pay in the end. In a bargain, this is the lowest one. */
  price: number
  /** How many the shop can still sell. */
  quota: number
  /** How many people have to buy together or help. */
  people: number
  /** How many there were at the start. */
  total: number
  /** The time slot of a seckill: 0 is running now, and -1 is over. */
  slot: number
  /** For how many days after today a bargain still runs. */
  daysLeft: number
  /** The product's page links to it. The others only appear in the lists of their kind. */
  isFeatured: boolean
  isClosed?: boolean
  /** A member can buy it only once. */
  isOnce?: boolean
}

type Row = [
  id: number,
  productId: number,
  title: string,
  price: number,
  people?: number,
  more?: Partial<Activity>,
]

const ofKind = (kind: ActivityKind, ...rows: Row[]) =>
  rows.map(([id, productId, title, price, people = 1, more]): Activity => ({
    id,
    kind,
    productId,
    title,
    price,
    people,
    quota: 50,
    total: 64 + (id % 7) * 23,
    slot: 0,
    daysLeft: 1 + (id % 3),
    isFeatured: id % 100 <= 5,
    ...more,
  }))

export const activities = [
  ...ofKind(
    'seckill',
    [7101, 511502, '消防设施操作员考前十天冲刺密训营', 199],
    [7102, 511402, '消防设施操作员历年真题详解', 19.9],
    [7103, 511505, '消防设施操作员题海刷题营', 99],
    [7104, 1501, '消防考点速记卡片', 9.9],
    [7105, 4101, '降噪听课耳机', 99],
    [7106, 2103, '练字钢笔礼盒', 29.9, 1, { quota: 0 }],
    [7107, 2201, '康奈尔活页笔记本', 6.9],
    [7108, 2303, '考场静音手表', 29],
    [7109, 4202, '番茄钟学习计时器', 19.9],
    [7110, 3203, '电子体温计', 12.9],
    [7111, 4102, '折叠平板支架', 15.9],
    [7112, 1302, '薪酬管理计算题专项突破', 15, 1, { isClosed: true }],
    [7113, 1104, '一级消防工程师技术实务精讲', 49, 1, { slot: 1, total: 50 }],
    [7114, 4103, '直播课连麦话筒', 59, 1, { slot: 1, total: 50 }],
    [7115, 3201, '教学听诊器', 28, 1, { slot: 2, total: 50 }],
    [7116, 2302, '无声考试计算器', 16.8, 1, { slot: -1, quota: 2 }],
  ),
  ...ofKind(
    'bargain',
    [7301, 511504, '消防设施操作员全年督学班：含教材、题库与考前模考', 1999, 10],
    [7302, 521402, '健康管理师历年真题详解', 9.9, 3],
    [7303, 4201, '无频闪护眼台灯', 59, 5, { isOnce: true }],
    [7304, 4101, '降噪听课耳机', 79, 8],
    [7305, 511502, '消防设施操作员考前十天冲刺密训营', 159, 6],
    [7306, 2301, '考试文具八件套', 9.9, 3],
    [7307, 4103, '直播课连麦话筒', 39, 4],
    [7308, 3102, '实训安全头盔', 35, 4, { quota: 0 }],
    [7309, 1204, '心理咨询案例与谈话技术', 19.9, 4],
    [7310, 3202, '包扎练习急救包', 15, 3],
    [7311, 1403, '自考英语（二）核心词汇4500', 5.9, 3],
    [7312, 2302, '无声考试计算器', 9.9, 4, { daysLeft: -2 }],
  ),
  ...ofKind(
    'groupBuy',
    [7201, 511501, '消防设施操作员全程通关班', 980, 3],
    [7202, 521503, '健康管理师零基础直达班', 1580, 5],
    [7203, 1203, '心理咨询师基础培训教程', 59, 2],
    [7204, 4101, '降噪听课耳机', 119, 3],
    [7205, 511502, '消防设施操作员考前十天冲刺密训营', 299, 2],
    [7206, 1107, '应急救援员考前冲刺模拟卷', 19.9, 3],
    [7207, 3104, '反光实训背心（班级团购）', 15, 15],
    [7208, 2103, '练字钢笔礼盒', 45, 2, { quota: 0 }],
    [7209, 1301, '企业人力资源管理师教程', 55, 3],
    [7210, 3201, '教学听诊器', 39, 2],
    [7211, 1504, '百日备考打卡日历', 19.9, 5],
    [7212, 1305, '茶艺师入门图鉴', 33, 2],
  ),
]

/** This school has neither special prices nor coupons. */
export const isQuietSchool = (orgId: unknown) => orgId == 704

export const activitiesOf = (productId: number, orgId: unknown) =>
  isQuietSchool(orgId)
    ? []
    : activities.filter((activity) => activity.isFeatured && activity.productId === productId)

export const offeredBy = (orgId: unknown, kind: ActivityKind) =>
  isQuietSchool(orgId) ? [] : activities.filter((activity) => activity.kind === kind)

export const activityWithId = (id: number) => activities.find((activity) => activity.id === id)!

/** For a course, the activity sells only that course and not the other classes of its product. */
export function offeredSkus({ productId }: Activity) {
  const { skus } = productWithId(productId)!
  const course = skus.find((sku) => `5${sku.relevanceCourseId}` === String(productId))
  return course ? [course] : skus
}

/** How many pieces one order may contain. */
export const mostPerOrder = ({ kind }: Activity) => (kind === 'groupBuy' ? 3 : 1)

/** The price without the activity. */
export const usualPrice = (activity: Activity) => offeredSkus(activity)[0]!.price

/** When a bargain ends, in milliseconds. */
export const stopTimeOf = ({ daysLeft }: Activity) =>
  dayjs().add(daysLeft, 'day').endOf('day').valueOf()

/** Seckills run in slots of two hours. */
export function runningSlot() {
  const start = dayjs()
    .startOf('hour')
    .subtract(dayjs().hour() % 2, 'hour')
  return { start, end: start.add(2, 'hour') }
}
