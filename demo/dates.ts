import dayjs from 'dayjs'

/** All dates in the school are relative to today, so that it never looks out of date. */
export const thisYear = () => new Date().getFullYear()

/** The date that many days ahead, as "2027-05-01 09:00:00". */
export const dayAhead = (days: number, time = '09:00:00') =>
  `${dayjs().add(days, 'day').format('YYYY-MM-DD')} ${time}`

export const hoursAgo = (hours: number) =>
  dayjs()
    .subtract(Math.round(hours * 3600), 'second')
    .format('YYYY-MM-DD HH:mm:ss')

export const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss')
