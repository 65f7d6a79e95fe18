import dayjs from 'dayjs'

let ahead = 0

/** The time by which the school's classes begin and end. No phone's clock agrees with it for long. */
export const schoolTime = () => dayjs().add(ahead, 'second')

export const setAhead = (seconds: number) => void (ahead = seconds)
