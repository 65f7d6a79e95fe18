/*
 * Checks which buttons `statusRows` offers, by running each status once for the starter and once
 * for a friend. `offered` turns the rows into one string of actions, so an empty string means that
 * the viewer gets no button. A status of 0 stands for a viewer without a standing, since the
 * helper then passes `undefined`.
 */
import { expect, test } from 'vitest'
import { statusRows, type Viewer } from './statusRows'

const friend = {
  isGuest: false,
  isStarter: false,
  hasBargain: true,
  hasEnded: false,
  isSoldOut: false,
}
const starter = { ...friend, isStarter: true }
const guest = { ...friend, isGuest: true }

/** The actions that can be tapped, and "-" for a button that does nothing. */
const offered = (bargainStatus: number, surplusPrice: string, viewer: Viewer) =>
  statusRows(bargainStatus ? { bargainStatus, surplusPrice } : undefined, viewer)
    .flatMap(({ buttons }) => buttons.map(({ action }) => action ?? '-'))
    .join(' ')

test.each([
  [1, '9.50', 'start', 'own'],
  [1, '0.00', '', 'own'],
  [2, '9.50', '', ''],
  [3, '9.50', 'invite', 'own'],
  [4, '0.00', 'list pay', 'own'],
  [4, '0.01', '', 'own'],
  [5, '9.50', '', 'help'],
  [6, '9.50', '', 'own'],
  [7, '0.00', '', 'own'],
  [8, '0.00', 'list records', 'own'],
  [9, '0.00', 'list', 'own'],
  [10, '9.50', 'records', 'records'],
])('Status %d with %s left offers the starter "%s", a friend "%s"', (status, left, ...expected) => {
  expect([offered(status, left, starter), offered(status, left, friend)]).toEqual(expected)
})

test('The reason for an end shows beside what the status offers, and the end of the time comes first', () => {
  expect(offered(0, '', guest)).toBe('start')
  expect(offered(0, '', { ...guest, isSoldOut: true })).toBe('- own list')
  expect(offered(3, '9.50', { ...starter, hasEnded: true })).toBe('invite own list')

  // A starter without a standing gets no row for the status, so the row for the end comes first in
  // the list.
  const [end] = statusRows(undefined, { ...starter, hasEnded: true, isSoldOut: true })
  expect(end!.buttons[0]!.text).toBe('活动已结束')
})
