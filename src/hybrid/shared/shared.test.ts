/*
 * Checks how the shared helpers read an address, choose the path of a service and recognize
 * devices by their user agent.
 */
import { expect, test } from 'vitest'
import { isApple, isPhone } from './browser'
import { queryValue } from './query'
import { serviceAddress } from './service'

// An empty value does not count, so `?year=&year=2026` gives 2026. `lastyear` fails because `?` or
// `&` must stand right before the name.
test.each([
  ['?YEAR=2027&year=2026', '2027'],
  ['?year=&year=2026', '2026'],
  ['?lastyear=2025', ''],
  ['?a=1&year=%E5%B9%B4=%', '%E5%B9%B4=%'],
])('the year of %s is "%s"', (search, year) => expect(queryValue('year', search)).toBe(year))

// The host must match as a whole, so `localhost.example` gets no prefix.
test('only localhost has a proxy before the services', () => {
  expect(serviceAddress('/prod-api/a', 'localhost')).toBe('/apis/prod-api/a')
  expect(serviceAddress('/prod-api/a', 'localhost.example')).toBe('/prod-api/a')
})

// A Mac is an Apple device but no phone.
test.each([
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X)', true, true],
  ['Mozilla/5.0 (iPad; U; CPU OS 4_3 like Mac OS X)', true, true],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', true, false],
  ['Mozilla/5.0 (Linux; Android 14)', false, true],
  ['Mozilla/5.0 (Phone; OpenHarmony 5.0) Mobile', false, true],
  ['Mozilla/5.0 (PC; OpenHarmony 5.0)', false, false],
  ['Android crawler', false, false],
])('%s: of Apple %s, a phone %s', (agent, ...kinds) =>
  expect([isApple(agent), isPhone(agent)]).toEqual(kinds),
)
