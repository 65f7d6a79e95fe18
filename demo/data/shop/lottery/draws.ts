/*
 * Runs the points lottery: a draw checks the member's chances, takes the points, picks a cell of
 * the ring and adds a record to one list that members and strangers share. The day's limit and the
 * next prize both follow from counting that list, so the order of steps within a draw matters.
 * Claiming finds the record again by its id and its owner and gives it a sending time.
 */
import { hoursAgo, now } from '../../../dates'
import { memberWithId, type Member } from '../../members'
import { strangers, type Person } from '../offers/people'
import { inAMinute } from '../orders/progress'
import { turnDown } from '../turnDown'
import { movePoints } from '../wallet'
import { needsSending, prizes, type Prize } from './prizes'

export interface Draw {
  id: number
  person: Person
  prize: Prize
  addTime: string
  /** When the shop sends a claimed prize, in milliseconds. */
  sentAt?: number
}

export const pointsOfDraw = 20
export const drawsOfDay = 8

/** The order is fixed, so that the draws of a day win every prize once. */
const order = [1, 0, 2, 6, 4, 7, 3, 5]

/** The newest come first. */
const draws: Draw[] = []

function note(person: Person, cell: number, addTime = now(), sentAt?: number) {
  draws.unshift({ id: 9001 + draws.length, person, prize: prizes[cell]!, addTime, sentAt })
  return draws[0]!
}

const xiaoman = memberWithId(1001)!
// The 1 is a time long past, so claim treats this prize as already claimed.
note(xiaoman, 3, hoursAgo(410.3), 1)
note(xiaoman, 5, hoursAgo(250.7))
note(xiaoman, 3, hoursAgo(120.2))
strangers(10).forEach((person, place) =>
  note(person, order[place % 8]!, hoursAgo(100 - place * 9.7)),
)

const drawnToday = (member: Member) =>
  draws.filter(({ person, addTime }) => person === member && addTime >= now().slice(0, 10)).length

/**
 * With 50 points and no draws today, this is min(8, floor(50 / 20)) = 2.
 */
export const chancesOf = (member: Member) =>
  Math.min(drawsOfDay - drawnToday(member), Math.floor(member.integral / pointsOfDraw))

export const wins = () => draws.filter(({ prize }) => prize.type !== 1)

export function draw(member: Member) {
  if (chancesOf(member) < 1) turnDown('抽奖次数不足')
  movePoints(member, -pointsOfDraw, '积分抽奖')
  // The count is taken before note adds the new record, so the first draw of a day uses order[0],
  // which is cell 1.
  const drawn = note(member, order[drawnToday(member)]!)
  drawn.prize.handOver?.(member)
  return drawn
}

export function claim(member: Member, recordId: number) {
  const won = draws.find(({ id, person }) => id === recordId && person === member)
  if (!won || !needsSending(won.prize)) turnDown('中奖记录不存在')
  if (won.sentAt) turnDown('该奖品已领取，请等待发货')
  won.sentAt = inAMinute()
}
