import dayjs, { type ConfigType } from 'dayjs'

const weekdays = '日一二三四五六'

/** The seven days that end with a given one. It counts days, because not every day has 24 hours. */
export function weekEnding(day: ConfigType) {
  const last = dayjs(day)
  const days = [6, 5, 4, 3, 2, 1, 0].map((back) => last.subtract(back, 'day'))
  return { first: days[0]!, last, labels: days.map((each) => weekdays[each.day()]!) }
}

export type Week = ReturnType<typeof weekEnding>
