/*
 * Checks the threshold of 13 against dotted, underscored, bare and empty versions; the false rows
 * also need an oauth plugin without offersApple.
 */
import { expect, test } from 'vitest'
import { offersAppleSignIn } from './offersApple'

test.each([
  ['ios', 'iOS 12.4', false],
  ['ios', 'iOS 13.0', true],
  ['iOS', 'iOS 13.5.1', true],
  ['ios', 'iOS 14', true],
  ['ios', 'iPhone OS 17_2', true],
  ['ios', '', false],
  ['android', 'Android 14', false],
])('Apple sign-in on %s, "%s": %s', (platform, system, offered) => {
  expect(offersAppleSignIn({ platform, system })).toBe(offered)
})
