import dayjs from 'dayjs'

let ahead = 0

/** The clock by which classes begin and end. No phone's clock agrees with it for long. */
export const schoolTime = () => dayjs().add(ahead, 'second')

export const setAhead = (seconds: number) => void (ahead = seconds)
