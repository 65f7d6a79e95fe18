/*
 * Checks when a tab that was verified for contract 7 and record 1 stays verified.
 */
import { expect, test } from 'vitest'
import { getQueryVariable } from './contractQuery'
import { isVerified, keepVerified, signInfo, turnToContract } from './signing'

const first = { contractId: '7', recordId: '1', mobile: '138' }

// The same two ids keep the stored phone, even beside a `templateId`. Another record starts again,
// and so does `%38`, which is compared undecoded.
test.each([
  ['', first, true],
  ['?contractId=7&templateId=2&recordId=1', first, true],
  ['?contractId=7&recordId=2', { contractId: '7', recordId: '2' }, false],
  ['?contractId=%38=x&recordId=1', { contractId: '%38', recordId: '1' }, false],
])('a verified tab that opens "%s"', (search, contract, staysVerified) => {
  keepVerified({ contractId: '7', recordId: '1' }, '138')
  expect(turnToContract(getQueryVariable(search))).toEqual(contract)
  expect([signInfo(), isVerified()]).toEqual([contract, staysVerified])
})
