import dayjs from 'dayjs'

const dayAgo = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD')

/** These members studied on most days of the last five weeks. */
const diligent = [1001, 1003]

const usualDays = (userId: number) =>
  Array.from({ length: 35 }, (_, place) => place + 1)
    .filter((daysAgo) => daysAgo % 6 !== 5)
    .map((daysAgo) => [dayAgo(daysAgo), 600 + ((daysAgo * userId * 37) % 3000)] as const)

const byMember = new Map<number, Map<string, number>>()

/** The seconds of video that a member has watched, by day ("2027-05-01"). */
export function studyTimeOf(userId: number) {
  if (!byMember.has(userId))
    byMember.set(userId, new Map(diligent.includes(userId) ? usualDays(userId) : []))
  return byMember.get(userId)!
}

export function addStudyTime(userId: number, seconds: number) {
  const days = studyTimeOf(userId)
  if (seconds > 0) days.set(dayAgo(0), (days.get(dayAgo(0)) ?? 0) + seconds)
}
