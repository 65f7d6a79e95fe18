import type { Dayjs } from 'dayjs'
import { schoolTime } from '../clock'
import { livePlan } from './courseTables'

const lasts = 90

export interface LiveTime {
  liveStatus: number
  liveDateDay: string
  liveDateText: string
  liveDateTimeText: string
  liveStartTime: string
  liveEndTime: string
}

/** The times of a major's lives. Each is on air, over with a replay, or still to come. */
export const liveTimes = (): LiveTime[] =>
  livePlan.map(({ days, time }) => {
    const [hour = 0, minute = 0] = time.split(':').map(Number)
    const start =
      time === 'now'
        ? // This stays the same for an hour, so that the class does not restart at every request.
          schoolTime().subtract(20, 'minute').startOf('hour')
        : schoolTime().add(days, 'day').hour(hour).minute(minute)
    return describe(start.second(0))
  })

function describe(start: Dayjs): LiveTime {
  const end = start.add(lasts, 'minute')
  const isOver = end.isBefore(schoolTime())
  const isOnAir = !isOver && start.isBefore(schoolTime())
  return {
    liveStatus: isOnAir ? 1 : isOver ? 2 : 4,
    liveDateDay: start.format('MM月DD日'),
    // A live that is over no longer shows its time.
    liveDateText: isOver ? '' : start.format('MM-DD HH:mm'),
    liveDateTimeText: isOver ? '' : start.format('MM-DD HH:mm'),
    liveStartTime: start.format('YYYY-MM-DD HH:mm:ss'),
    liveEndTime: end.format('YYYY-MM-DD HH:mm:ss'),
  }
}
