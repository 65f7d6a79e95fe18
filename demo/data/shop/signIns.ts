import type dayjs from 'dayjs'
import { schoolTime } from '../../clock'

/** The points for each day of the cycle. */
export const rewards = [5, 5, 10, 10, 15, 15, 50]
export const experiencePerSignIn = 5

interface SignIn {
  userId: number
  createDay: string
  /** The day's place in the cycle, from 1. */
  place: number
}

/** The newest come first. */
const signIns: SignIn[] = []

const dayText = (day: dayjs.Dayjs) => day.format('YYYY-MM-DD')
const signInAt = (userId: number, day: dayjs.Dayjs) =>
  signIns.find((one) => one.userId === userId && one.createDay === dayText(day))

export const hasSignedToday = (userId: number) => Boolean(signInAt(userId, schoolTime()))

/** A missed day ends the run. */
export const daysReached = (userId: number, day = schoolTime()) =>
  (signInAt(userId, day) ?? signInAt(userId, day.subtract(1, 'day')))?.place ?? 0

const shown = ({ createDay, place }: SignIn) => ({
  title: `连续签到第${place}天`,
  createDay,
  number: rewards[place - 1]!,
})

export const signInsOf = (userId: number) =>
  signIns.filter((one) => one.userId === userId).map(shown)

export function addSignIn(userId: number, day = schoolTime()) {
  const place = (daysReached(userId, day) % rewards.length) + 1
  const signIn = { userId, createDay: dayText(day), place }
  signIns.unshift(signIn)
  return shown(signIn)
}
