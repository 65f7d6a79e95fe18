/*
 * Checks what claimsOf accepts from one and the same address for member 7 when its owner is 7,
 * another member or empty.
 */
import { expect, test } from 'vitest'
import { claimsOf } from './claims'

const place = { id: '5', replay: '0', playTime: '345' }
const query = { ...place, canplay: '1', isMeal: '1', canDownload: '1', isFromLectureRecord: '1' }
const theirs = { isOwned: true, mayDownload: true, isFromLectureRecord: true, wish: query }

test.each([
  ['counts for the member it was made for', '7', theirs],
  ['allows another member nothing, nor tells them where to begin', '8', { wish: {} }],
  ['that came from anywhere allows nothing, and may say where to begin', '', { wish: query }],
])('What an address says %s', (_, owner, claims) => {
  // Spread first, so a case lists what differs from a full refusal.
  const nothing = { isOwned: false, mayDownload: undefined, isFromLectureRecord: false }
  expect(claimsOf({ owner, query }, 7)).toEqual({ ...nothing, ...claims })
})
