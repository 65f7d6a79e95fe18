/*
 * Keeps the study agreements of the demo's members in memory, from the order through the signature
 * to the application for a free repeat. The tables are turned into agreements once, when the
 * module loads. After that `askForSignature` adds to the list and `signAgreement` changes its
 * entries in place, so later requests see both until the process ends.
 */
import { dayAhead } from '../../dates'
import { courseWithId } from '../course/catalogue'
import { ownedBy } from '../course/ownership'
import { courseOrderOf } from '../me/courseOrders'
import { picture } from '../pictures'

/**
 * The numbers also serve as amounts: `applied` works out the day of an application from them.
 */
export const restudy = { none: 0, underReview: 1, refused: 2, approved: 3 }

/** A signed agreement, with the application for a free repeat of the course if there was one. */
interface Treaty {
  /**
   * In the table, the last digit also sets the day of signing: 801 was signed 20 days ago, 804 was
   * signed 80 days ago.
   */
  treatyId: number
  /** 2 once the member repeats the course. */
  treatyType: number
  name: string
  cardNumber: string
  phonenumber: string
  createTime: string
  /**
   * One of the values of `restudy`.
   */
  status: number
  examArea?: string
  /** The addresses of the proofs, separated by commas. */
  certificate?: string
  applyTime?: string
  /** The school's answer. */
  remark?: string
}

export interface Agreement {
  userId: number
  orderId: number
  courseId: number
  productName: string
  agreementEndTime: string
  /** Whether the member may repeat the course for free. */
  allowsRestudy: boolean
  /**
   * Missing until the member signs.
   */
  treaty?: Treaty
}

export const xiaoman = {
  name: '林小满',
  cardNumber: '430111199603180024',
  phonenumber: '13800138000',
}

/**
 * `more` comes last, so that an application can replace the status and the type set here.
 */
const signed = (treatyId: number, more?: Partial<Treaty>): Treaty => ({
  treatyId,
  treatyType: 1,
  ...xiaoman,
  createTime: dayAhead(-20 * (treatyId % 10), '21:05:12'),
  status: restudy.none,
  ...more,
})

/**
 * A higher status means an older application: one under review was sent 2 days ago, a refused one
 * 4 and an approved one 6.
 */
const applied = (status: number, proofs: string[], remark?: string) => ({
  status,
  remark,
  examArea: '湖南省',
  applyTime: dayAhead(-status * 2, '14:32:40'),
  certificate: proofs.map((title) => picture('goods', { title })).join(),
})

type Line = [orderId: number, courseId: number, productName: string, daysLeft: number, Treaty?]

/** Orders from 5001 on are in the list of orders. The others are older than that list. */
const table: Line[] = [
  [5002, 11501, '消防设施操作员 协议保障班', 180],
  [5007, 21501, '健康管理师 精讲班', 60],
  [4097, 11101, '消防设施操作员 基础知识精讲', 150],
  [5003, 11501, '消防设施操作员 实操专项班', 240, signed(801)],
  [
    5006,
    11501,
    '消防设施操作员 理论精讲班',
    120,
    signed(802, applied(restudy.underReview, ['准考证', '成绩单', '报名表'])),
  ],
  [
    5008,
    21101,
    '健康管理师 实操技能班',
    90,
    signed(
      803,
      applied(restudy.refused, ['准考证'], '报考证明上的姓名与协议签署人不一致，请联系客服核实。'),
    ),
  ],
  [
    4102,
    21101,
    '健康管理师 全程班',
    300,
    signed(804, {
      ...applied(restudy.approved, ['成绩单'], '课程有效期已顺延至下一考期结束。'),
      treatyType: 2,
    }),
  ],
  [4101, 22101, '心理咨询师 基础精讲班', -35, signed(805)],
  [4100, 22101, '心理咨询师 考前串讲班', -20],
]

const selfStudyTable: Line[] = [[4099, 101001502, '汉语言文学 协议保障班', 300]]

/**
 * Takes the member first, so that the result can be passed to `map` for a whole table. An
 * agreement whose days are negative has ended and allows no repeat: -35 gives false.
 */
const ofMember =
  (userId: number) =>
  ([orderId, courseId, productName, daysLeft, treaty]: Line): Agreement => ({
    userId,
    orderId,
    courseId,
    productName,
    agreementEndTime: dayAhead(daysLeft).slice(0, 10),
    allowsRestudy: daysLeft > 0,
    treaty,
  })

const agreements = [...table.map(ofMember(1001)), ...selfStudyTable.map(ofMember(1003))]

/** The class that members may repeat for free. */
export const comesWithAgreement = (courseId: number) => courseId % 1000 === 504

/**
 * The course must be in the catalogue, or reading its names throws. The new agreement goes to the
 * front, lasts 365 days and is unsigned.
 */
export function askForSignature(userId: number, orderId: number, courseId: number) {
  const { majorName, className } = courseWithId(courseId)!
  agreements.unshift(ofMember(userId)([orderId, courseId, `${majorName} ${className}`, 365]))
}

/**
 * The entries are the stored objects themselves, not copies, so signing one of them changes the
 * list.
 */
export const agreementsOf = (userId: number) =>
  agreements.filter((agreement) => agreement.userId === userId)

/**
 * Only the part after the last space counts: "健康管理师 精讲班" becomes "精讲班学习协议".
 */
export const titleOf = ({ productName }: Agreement) => `${productName.split(' ').at(-1)}学习协议`

/**
 * An unsigned agreement has no status and fails the comparison. One application uses up the right,
 * even if it was refused.
 */
export const mayApply = ({ allowsRestudy, treaty }: Agreement) =>
  allowsRestudy && treaty?.status === restudy.none

export function orderOf({ userId, orderId, courseId, productName, agreementEndTime }: Agreement) {
  // If no such order is found, both times stay undefined.
  const createTime = courseOrderOf(userId, orderId)?.createTime
  return {
    orderId,
    courseId,
    productName,
    createTime,
    payTime: createTime,
    validEndTime: agreementEndTime,
  }
}

export function signAgreement(agreement: Agreement, treaty: Omit<Treaty, 'treatyId' | 'status'>) {
  // Counted before the new treaty is attached. The table holds five signed agreements, so the
  // first new one gets 801 + 5 = 806.
  const treatyId = 801 + agreements.filter((other) => other.treaty).length
  // The number and the status follow the spread, so nothing in the given treaty can replace them.
  agreement.treaty = { ...treaty, treatyId, status: restudy.none }
  // The owned course keeps a status of its own, which has to change together with the agreement.
  for (const owned of ownedBy(agreement.userId))
    if (owned.courseId === agreement.courseId) owned.agreementStatus = 0
  return agreement.treaty
}
