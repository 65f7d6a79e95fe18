import dayjs from 'dayjs'

/** The positions of special lectures in a major's list. All others are still to come. */
const [over, running, dateless] = [3, 4, 5]

function startOf(place: number) {
  if (place === running) return dayjs().startOf('hour').subtract(1, 'hour')
  const days = place === over ? -9 : 6 + place * 4
  return dayjs().add(days, 'day').startOf('day').hour(9)
}

/** A lecture has its date in its own field or beside its place, or has none yet. */
export function lectureDate(place: number) {
  if (place === dateless) return { classdateText: '', courseFacesale: null }
  const classdate = startOf(place).format('YYYY-MM-DD HH:mm:ss')
  const text = startOf(place).format('MM月DD日 HH:mm')
  return place % 2
    ? { classdateText: '', courseFacesale: { classdate, classdateText: text } }
    : { classdateText: text, courseFacesale: { classdate } }
}
