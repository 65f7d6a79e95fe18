import { expect, test } from 'vitest'
import { isValid } from './signable'

// A text sorts after its own beginning, so `2027-05-01 00:00:00` is greater than `2027-05-01`.
test.each([
  ['2027-05-02', true],
  ['2027-05-01 00:00:00', true],
  ['2027-05-01', false],
  [null, false],
])('on 1 May, an agreement that ends %s is valid: %s', (agreementEndTime, valid) =>
  expect(isValid({ agreementEndTime }, '2027-05-01')).toBe(valid),
)
