/*
 * Checks how `transferOutcome` reads two sums, before and after a transfer of 6.1 whose answer
 * never came. Each row changes one or both sums by the price, by another amount or not at all.
 */
import { expect, test } from 'vitest'
import { transferOutcome } from './transferOutcome'

/**
 * The price must match exactly: plain floating-point 134.30 - 128.20 does not give exactly 6.1, so
 * the rows also cover the decimal subtraction.
 */
const note = { price: 6.1, before: { brokeragePrice: '36.30', nowMoney: '128.20' } }

test.each([
  ['both sums have moved', '30.20', '134.30', 'moved'],
  ['more commission was earned besides', '50.20', '134.30', 'moved'],
  ['nothing has moved', '36.30', '128.20', undefined],
  ['only the balance was spent', '36.30', '28.20', undefined],
  ['as much was withdrawn, or moved and spent', '30.20', '128.20', 'unclear'],
  ['as much was recharged, or earned and moved', '36.30', '134.30', 'unclear'],
])('A transfer without an answer, when %s', (_, brokeragePrice, nowMoney, outcome) => {
  expect(transferOutcome(note, { brokeragePrice, nowMoney })).toBe(outcome)
})
