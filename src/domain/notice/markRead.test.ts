/*
 * Checks which requests and events `markRead` causes for each kind of query, and in which order.
 */
import { expect, test } from 'vitest'
import { onAppEvent } from '@/platform/events'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { markRead } from './markRead'

test.each([
  ['an article', { newsId: '7' }, ['/api-pro/school/org/news/read?newsId=7']],
  [
    'a notice',
    { msgFlag: '1', msgId: '8' },
    ['/api-pro/school/member/readNotice?id=8', 'noticeUpdate'],
  ],
  ['a chapter', { modelId: '9' }, []],
])('%s is marked as read in its own way', async (_kind, query, expected) => {
  await startPhone()
  const told: string[] = []
  // These two ids are taken out, so that the record holds only what `markRead` itself passed.
  answerWith(({ path, query: { specialtyId: _major, orgDeptId: _school, ...asked } }) => {
    told.push(`${path}?${new URLSearchParams(asked)}`)
    // Even when the school refuses, `noticeUpdate` has to follow the request.
    return { code: 500, msg: '' }
  })
  const stopListening = onAppEvent('noticeUpdate', () => told.push('noticeUpdate'))
  await markRead(query)
  stopListening()
  expect(told).toEqual(expected)
})
