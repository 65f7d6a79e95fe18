/*
 * Checks how changes from two devices are merged, for lists of ids and for records.
 */
import { expect, test } from 'vitest'
import { changedIds, changedRecord } from './threeWay'

// The columns are the known, local and present lists, then the result. In the fourth row 3 and '3'
// count as the same id, so it appears once, as written here.
test.each([
  ['added here and elsewhere', [1, 2], [3, 1, 2], [1, 2, 4], [3, 1, 2, 4]],
  ['removed here, and added elsewhere', [1, 2], [2], [1, 2, 4], [2, 4]],
  ['removed elsewhere, and added here', [1, 2], [3, 1, 2], [2], [3, 2]],
  ['added here before anything was known', [], [3], [1, '3'], [3, 1]],
  ['put into another order', [1, 2], [2, 1], [1, 2], [2, 1]],
])('A list with ids %s', (_, known, here, present, ids) => {
  expect(changedIds<string | number>(known, here, present)).toEqual(ids)
})

test('A record keeps the fields that were changed elsewhere, and this one’s changes', () => {
  const known = { name: '林', phone: '1', place: { city: '杭州' } }
  const here = { name: '林小满', phone: '1', place: { city: '杭州' } }
  const present = { name: '周', phone: '2', place: { city: '长沙' } }
  // `place` is a different object in each record, but its content here equals the known one, so
  // the present city wins.
  expect(changedRecord(known, here, present)).toEqual({ ...present, name: '林小满' })
})
