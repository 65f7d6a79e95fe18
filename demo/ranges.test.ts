/*
 * Requests parts of a small file through a one-route Hono app and compares status, `content-range`
 * and body together. Each byte is the digit of its own offset, so the body shows which bytes were
 * sent.
 */
import { Hono } from 'hono'
import { expect, test } from 'vitest'
import { withRanges } from './ranges'

const file = new TextEncoder().encode('0123456789')
const storage = new Hono().get('/', (context) => withRanges(context, file, 'text/plain'))

// The last offset is 9: `7-99` is cut to 7-9, `-2` starts at 10 - 2 = 8, and `10-` starts behind
// the end.
test.each([
  [{ range: 'bytes=2-4' }, 206, 'bytes 2-4/10', '234'],
  [{ range: 'bytes=7-99' }, 206, 'bytes 7-9/10', '789'],
  [{ range: 'bytes=-2' }, 206, 'bytes 8-9/10', '89'],
  [{ range: 'bytes=10-' }, 416, 'bytes */10', ''],
  [{ range: 'bytes=7-', 'if-range': '"another"' }, 200, null, '0123456789'],
])('Answers a request with %j', async (headers, ...expected) => {
  const answer = await storage.request('/', { headers })
  expect([answer.status, answer.headers.get('content-range'), await answer.text()]).toEqual(
    expected,
  )
})
