/*
 * Pins down the exact text for the clipboard, which installed apps rely on, and which links are
 * let through.
 */
import { expect, test } from 'vitest'
import { clipboardHandoff } from './handoff'
import { safeLink } from './leave'

// A repeated key keeps its first place but takes the last value: `a=1&7=2&a=3=4` gives a as 3,
// then 7. The part after a second equals sign is dropped.
test.each([
  ['?orgDeptId=512&inviteeId=123', '{"orgDeptId":"512","inviteeId":"123"}'],
  ['?orgDeptId=512&inviteeId=&iswx', '{"orgDeptId":"512","inviteeId":null,"iswx":null}'],
  ['?a=x%20y&b=x%26y&c=x+y', '{"a":"x y","b":"x%26y","c":"x+y"}'],
  ['?a=1&7=2&a=3=4', '{"a":"3","7":"2"}'],
  ['?a%20b=100%', '{"a%20b":"100%"}'],
  ['', undefined],
])('"%s" is handed off as %s', (search, text) => expect(clipboardHandoff(search)).toBe(text))

test('a link of the school cannot run as a script', () => {
  const links = [
    'https：//a.example/a.apk',
    'itms-apps://a',
    ' JavaScript:alert(1)',
    'data:,',
    null,
  ]
  expect(links.map(safeLink)).toEqual(['https://a.example/a.apk', 'itms-apps://a', '', '', ''])
})
