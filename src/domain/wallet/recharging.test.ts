import { expect, test } from 'vitest'
import { hasArrived } from './recharging'

test.each([
  ['not credited yet', { recharge: '600.00', nowMoney: '128.00' }, false],
  ['credited, and spent already', { recharge: '700.00', nowMoney: '28.00' }, true],
  ['only something else has moved the balance', { recharge: '600.00', nowMoney: '134.50' }, false],
  ['a shop without a total has moved the balance', { nowMoney: '228.00' }, true],
  ['a shop without a total has not', { nowMoney: '128' }, false],
])('A recharge of 100 whose shop says afterwards: %s', (_, now, isThere) => {
  const before = { recharge: '600.00', nowMoney: '128.00' }
  expect(hasArrived({ price: '100', before, paidAt: 0 }, now)).toBe(isThere)
})
