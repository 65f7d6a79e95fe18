import { expect, test } from 'vitest'
import { lectureState } from './lectureState'

const at = (time: string) => new Date(`2027-05-01T${time}+08:00`).getTime()

test.each([
  ['08:59', 1, 0, 'bookable'],
  ['08:59', '2', 0, 'booked'],
  ['09:00', 2, 0, 'signIn'],
  ['09:01', 1, 0, 'over'],
  ['09:30', 2, '1', 'signOut'],
  ['10:29', 2, 2, 'signedOut'],
  ['10:31', 2, 1, 'over'],
])(
  'At %s with use status %s and attendance %s it is "%s"',
  (time, useStatus, signinType, state) => {
    const courseFacesale = { classdate: '2027-05-01 09:00:00', classhour: '1.5', signinType }
    expect(lectureState({ useStatus, courseFacesale }, at(time), at(time))).toBe(state)
  },
)

test.each([
  [0, 'over'],
  [1, 'signOut'],
])('On a page open since the class, attendance %s is "%s" after its end', (signinType, state) => {
  const courseFacesale = { classdate: '2027-05-01 09:00:00', classhour: '1.5', signinType }
  const lecture = { useStatus: 2, courseFacesale }
  expect(lectureState(lecture, at('10:45'), at('10:00'))).toBe(state)
})

test('A lecture without a date can be booked, and then waits forever', () => {
  expect(lectureState({ useStatus: 1, courseFacesale: null }, at('12:00'), 0)).toBe('bookable')
  const courseFacesale = { classdate: '', classhour: 2 }
  expect(lectureState({ useStatus: 2, courseFacesale }, at('12:00'), 0)).toBe('booked')
})
