import { expect, test } from 'vitest'
import { queryValue } from './query'
import { serviceAddress } from './service'

test.each([
  ['?YEAR=2027&year=2026', '2027'],
  ['?year=&year=2026', '2026'],
  ['?lastyear=2025', ''],
  ['?a=1&year=%E5%B9%B4=%', '%E5%B9%B4=%'],
])('the year of %s is "%s"', (search, year) => expect(queryValue('year', search)).toBe(year))

test('only localhost has a proxy before the services', () => {
  expect(serviceAddress('/prod-api/a', 'localhost')).toBe('/apis/prod-api/a')
  expect(serviceAddress('/prod-api/a', 'localhost.example')).toBe('/prod-api/a')
})
