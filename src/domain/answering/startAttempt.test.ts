import { expect, test, vi } from 'vitest'
import { toast } from '@/platform/feedback'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { startAttempt } from './startAttempt'

vi.mock('@/platform/feedback')

const paper = { paperId: 7, paperType: 3 }

test('two quick taps start one attempt, without an empty filter', async () => {
  await startPhone()
  const calls = answerWith(() => ({ code: 200, data: 55 }))
  const started = [startAttempt({ ...paper, filterType: '' }), startAttempt(paper)]
  expect(await Promise.all(started)).toEqual([55, undefined])
  expect(calls).toHaveLength(1)
  expect(calls[0]!.body).not.toHaveProperty('filterType')
})

test('a start without an answer is not sent again, and the learner hears of it', async () => {
  await startPhone()
  const calls = answerWith(() => Promise.reject(new TypeError('no network')))
  expect(await startAttempt(paper)).toBeUndefined()
  expect(calls).toHaveLength(1)
  expect(toast).toHaveBeenCalledWith('网络异常请重试！')
})
