/*
 * Checks the two decisions about live classes that need the time: which class a course announces,
 * and how often the school is asked about one. All of it is computed from plain chapters and a
 * given moment, so no clock is faked. In these chapters a `liveStatus` of 1 is on air, 3 is over,
 * and 2 is neither.
 */
import { expect, test } from 'vitest'
import type { Chapter } from '@/domain/course/chapter'
import { liveClass, turnToAsk } from './liveClass'

/**
 * The class times carry no zone, so the expected results hold only while they are read as the same
 * +08:00.
 */
const at = (time: string) => new Date(`2027-05-10T${time}+08:00`).getTime()
const live = (chapterId: number, liveStatus: number, day: number, more: Partial<Chapter> = {}) => ({
  chapterId,
  chapterName: '',
  type: 3,
  liveStatus,
  liveStartTime: `2027-05-${day} 10:00:00`,
  liveEndTime: `2027-05-${day} 11:30:00`,
  isAudition: 1,
  ...more,
})
const folder = (...childrens: Chapter[]) => ({ chapterId: 0, chapterName: '', childrens })
const video = { chapterId: 9, chapterName: '', type: 1, isAudition: 1 }
const locked = { isAudition: 0 }

// Now is 10:00:30 on the 10th. A class without a usable end counts as over 12 hours after its
// start: one from 10:00 on the 9th ended at 22:00 that day, while one from the 10th still counts.
test.each([
  ['the next of several', [video, live(1, 3, 3), live(3, 2, 17), live(2, 2, 10)], 2],
  ['the next one inside a folder', [live(3, 2, 24), folder(live(1, 3, 3), live(2, 2, 17))], 2],
  ['the one on air before a next one', [live(1, 2, 10), folder(live(2, 1, 10))], 2],
  ['one that is late, not the one after it', [live(2, 2, 17), live(1, 2, 10)], 1],
  ['the one after a class that was never held', [live(1, 2, 3), live(2, 2, 17)], 2],
  [
    'the one after a class without an end that was never held',
    [live(1, 2, 9, { liveEndTime: null }), live(2, 2, 17)],
    2,
  ],
  ['one without an end on its day', [live(1, 2, 10, { liveEndTime: '' }), live(2, 2, 17)], 1],
  [
    'one across midnight whose end has the date of its start',
    [live(1, 2, 10, { liveEndTime: '2027-05-10 00:30:00' }), live(2, 2, 17)],
    1,
  ],
  ['one that goes on for longer than it was meant to', [live(1, 1, 3), live(2, 2, 17)], 1],
  ['none when all are over', [live(1, 3, 3), folder(live(2, 3, 4))], undefined],
  ['of two on air the one that is open', [live(1, 1, 10, locked), folder(live(2, 1, 10))], 2],
  ['one on air that is closed', [live(1, 1, 10, locked), live(2, 2, 17)], 1],
  [
    'on air the first outside the folders',
    [folder(live(1, 1, 9)), live(2, 1, 9), live(3, 1, 9)],
    2,
  ],
  ['on air that of the last folder', [folder(live(1, 1, 9)), folder(live(2, 1, 9))], 2],
])('A course announces %s', (_, chapters: Chapter[], id) => {
  const mayEnter = ({ isAudition }: Chapter) => isAudition == 1
  expect(liveClass(chapters, mayEnter, at('10:00:30'))?.chapterId).toBe(id)
})

test.each([
  ['not long before it begins', 2, '09:58:00', '09:58:59', 0],
  ['already when a phone may be behind', 2, '09:58:59', '09:59:01', 1],
  ['every ten seconds while it is late', 2, '10:02:00', '10:03:00', 6],
  ['once a minute when it is very late', 2, '10:20:00', '10:25:00', 5],
  ['not in the middle of a class', 1, '10:20:00', '11:28:00', 0],
  ['every ten seconds while it runs over', 1, '11:31:00', '11:32:00', 6],
])('The school is asked about a class %s', (_, status, from, to, times) => {
  // Only the growth between two moments matters. At 10:20 a class due at 10:00 has waited 21
  // minutes, counting the early one: 1 + 60 + 11 = 72. At 10:25 it is 77, so 5 turns.
  const turns = [from, to].map((time) => turnToAsk(live(1, status, 10), at(time)))
  expect(turns[1]! - turns[0]!).toBe(times)
})
