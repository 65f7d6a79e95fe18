/*
 * Fails unless the bold names that begin table rows in the settings document equal
 * `neededSettings`, in the same order.
 */
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { neededSettings } from './neededSettings'

test('The documents mark the settings that a production build needs', () => {
  const marked = readFileSync('docs/settings.md', 'utf8').matchAll(/^\| \*\*`(\w+)`\*\* /gm)
  expect([...marked].map(([, name]) => name)).toEqual(neededSettings)
})
