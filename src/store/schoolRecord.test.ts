/*
 * Checks that a repeated request for the school's record, even one that is never answered, does
 * not block an unrelated request.
 */
import { expect, test } from 'vitest'
import { request } from '@/request/school/request'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { until } from '@tests/unit/until'
import { schoolRecord } from './schoolRecord'

test('While a lost record is asked for again, other requests go on', async () => {
  await startPhone({ orgDeptId: 697 })
  // This promise never settles, so the reload is still pending when the other request gets its
  // answer.
  const calls = answerWith(({ path }) =>
    path.endsWith('getOrgInfo') ? new Promise(() => {}) : { code: 200 },
  )
  void schoolRecord(() => undefined).load()
  await until(() => expect(calls).toHaveLength(1))
  expect(await request('/api-pro/some/thing')).toEqual({ code: 200 })
})
