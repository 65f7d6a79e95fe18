/*
 * Checks `groupActions` on both sides of a group's end, at 1000 and at 3000. Each case overrides a
 * few fields of `running`, whose count and stop time are strings. A full or failed group is
 * decided before the time and the membership.
 */
import { expect, test } from 'vitest'
import { groupActions } from './groupActions'

const running = { pinkBool: 0, userBool: 0, isOk: 0, count: '2', pinkT: { stopTime: '2000' } }

test.each([
  [{ userBool: 1 }, 1000, ['invite', 'cancel']],
  [{ userBool: 1, isOk: 1 }, 1000, ['cancel']],
  [{}, 1000, ['join']],
  [{ count: '0' }, 1000, []],
  [{ userBool: 1 }, 3000, ['expired']],
  [{}, 3000, ['expired']],
  [{ isOk: 1 }, 3000, []],
  [{ pinkBool: 1, isOk: 1, currentPinkOrder: 'W7' }, 3000, ['again', 'order']],
  [{ pinkBool: 1, isOk: 1, currentPinkOrder: null }, 3000, ['again']],
  [{ pinkBool: -1, userBool: 1 }, 1000, ['again']],
])('A group that ends at 2000 with %o offers at %d: %j', (state, now, expected) => {
  expect(groupActions({ ...running, ...state }, now)).toEqual(expected)
})
