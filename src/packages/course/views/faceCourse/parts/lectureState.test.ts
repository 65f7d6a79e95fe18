/*
 * Checks lectureState for a class from 09:00 to 10:30, before, during and after it. The first
 * table opens the page at the very moment it looks, the second opens it at 10:00 and looks later.
 * The last test covers lectures without a date.
 */
import { expect, test } from 'vitest'
import { lectureState } from './lectureState'

/**
 * The fixed offset keeps the results the same in whatever time zone the tests run.
 */
const at = (time: string) => new Date(`2027-05-01T${time}+08:00`).getTime()
const lecture = (useStatus: number | string, signinType: number | string) => ({
  useStatus,
  courseFacesale: { classdate: '2027-05-01 09:00:00', classhour: '1.5', signinType },
})

// Numbers and strings are mixed on purpose of coverage: both forms must give the same state. In
// the last row the page is opened at 10:31, after the end, so even a member who has signed in gets
// "over".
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
    const now = at(time)
    expect(lectureState(lecture(useStatus, signinType), { now, opened: now })).toBe(state)
  },
)

// At 10:45 the class has ended. Without a sign-in that time counts, which gives "over". After a
// sign-in the opening time of 10:00 counts, which is before 10:30 and gives "signOut".
test.each([
  ['On a page open since the class, without a sign-in', 2, 0, '10:45', {}, 'over'],
  ['On a page open since the class, after a sign-in', 2, 1, '10:45', {}, 'signOut'],
  ['With a record from before the sign-in', 2, 0, '10:05', { taken: 1 as const }, 'signOut'],
  ['For a guest during the class', 1, 0, '10:05', { isOfGuest: true }, 'signIn'],
  [
    'For a guest who has signed in to it',
    1,
    0,
    '10:05',
    { isOfGuest: true, taken: 1 as const },
    'signOut',
  ],
  ['For a guest after the class', 1, 0, '10:45', { isOfGuest: true }, 'over'],
])('%s it is "$5"', (_, useStatus, signinType, time, more, state) => {
  const visit = { now: at(time), opened: at('10:00'), ...more }
  expect(lectureState(lecture(useStatus, signinType), visit)).toBe(state)
})

// Both a missing sale record and an empty date keep the lecture before its start, so only the use
// status decides.
test('A lecture without a date can be booked, and then waits forever', () => {
  const visit = { now: at('12:00'), opened: 0 }
  expect(lectureState({ useStatus: 1, courseFacesale: null }, visit)).toBe('bookable')
  const courseFacesale = { classdate: '', classhour: 2 }
  expect(lectureState({ useStatus: 2, courseFacesale }, visit)).toBe('booked')
})
