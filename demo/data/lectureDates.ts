import dayjs from 'dayjs'

/** A lecture names its date itself, or with the place where it is held, or not at all yet. */
export function lectureDate(place: number) {
  const text = dayjs()
    .add(6 + place * 4, 'day')
    .format('MM月DD日 09:00')
  if (place === 5) return { classdateText: '', courseFacesale: null }
  return place % 2
    ? { classdateText: '', courseFacesale: { classdateText: text } }
    : { classdateText: text, courseFacesale: null }
}
