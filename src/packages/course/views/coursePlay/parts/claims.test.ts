import { expect, test } from 'vitest'
import { claimsOf } from './claims'

const query = { id: '5', canplay: '1', isMeal: '1', canDownload: '1', replay: '0', playTime: '345' }

test.each([
  ['counts for the member it was made for', '7', { isOwned: true, mayDownload: true, wish: query }],
  ['allows another member nothing, nor tells them where to begin', '8', { wish: {} }],
  ['that came from anywhere allows nothing, and may say where to begin', '', { wish: query }],
])('What an address says %s', (_, owner, claims) => {
  const nothing = { isOwned: false, mayDownload: undefined }
  expect(claimsOf({ owner, query }, 7)).toEqual({ ...nothing, ...claims })
})
