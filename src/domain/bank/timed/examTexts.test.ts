/*
 * Checks that `timeFilter` drops the seconds and turns a missing time into an empty text.
 */
import { expect, test } from 'vitest'
import { timeFilter } from './examTexts'

test.each([
  [`${new Date().getFullYear()}-03-05 09:00:00`, '03月05日 09:00'],
  ['2023-12-31 00:07:59', '2023年12月31日 00:07'],
  ['', ''],
  [null, ''],
])('the time %j reads %j', (time, text) => expect(timeFilter(time)).toBe(text))
