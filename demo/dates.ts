import dayjs from 'dayjs'

/** Everything in the school happens relative to now, so that it never looks out of date. */
export const thisYear = () => new Date().getFullYear()

/** "2027-05-01 09:00:00", that many days ahead. */
export const dayAhead = (days: number, time = '09:00:00') =>
  `${dayjs().add(days, 'day').format('YYYY-MM-DD')} ${time}`

export const hoursAgo = (hours: number) =>
  dayjs()
    .subtract(Math.round(hours * 3600), 'second')
    .format('YYYY-MM-DD HH:mm:ss')

export const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss')
