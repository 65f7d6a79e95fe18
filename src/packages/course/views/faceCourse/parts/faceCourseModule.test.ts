/*
 * Tests how the lecture page behaves between a payment and the moment the school's record shows
 * it. `openPaid` notes a paid order, opens the page and loads a record that still offers the
 * lecture. The tests then look at the message that a reload shows and at the number of requests
 * sent while waiting.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { onOpenPage } from '@tests/unit/openPage'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { notePaidGoods } from '@/domain/shop/payment/paidGoods'
import { noteOrder } from '@/domain/shop/payment/seenGoods'
import { toast } from '@/platform/feedback'
import { registerModuleCustom } from '@/platform/pages'
import { faceCourseModule } from './faceCourseModule'

vi.mock('@/platform/feedback')

/** Opens a lecture that was just paid and that the school still offers. */
async function openPaid(combinationId?: number) {
  await startPhone({ token: 'token', userInfo: { userId: 1 } })
  // The group is part of the id, as in "of group 7205", so the group order does not share its id
  // with the others.
  const orderId = `of group ${combinationId}`
  // This has to come before notePaidGoods, which gets only the order's id and so cannot tell by
  // itself what was bought.
  noteOrder({ orderId, orderInfoList: [{ productId: 5 }], combinationId })
  notePaidGoods(orderId)
  const lecture = { courseId: 1, courseFacesale: { classdate: '2099-01-01 09:00:00' } }
  // `fail` replaces this function later. The service calls it through a closure, so the change
  // also reaches a page that is already open.
  let answer = () => Response.json({ code: 200, data: lecture })
  const calls = answerWith(() => answer())
  const query = { id: '1', goodsId: '5' }
  const { made: face } = await onOpenPage(() => registerModuleCustom(faceCourseModule), query)
  await face.courseInfo.load()
  return {
    face,
    fail: () => void (answer = () => new Response('', { status: 503 })),
    questions: () => calls.filter(({ path }) => path.endsWith('course/info')).length,
  }
}

test('Who reloads a lecture that was just paid hears why, even if the page asks too', async () => {
  const { face } = await openPaid()
  await Promise.all([face.reload(), face.courseInfo.load()])
  expect(toast).toHaveBeenCalledWith('已付款，正在开通，请稍候')
})

test.each([
  ['asks a failing service seven times, not more', undefined, 7],
  ['asks only once if the learner has bought in a group', 7205, 1],
])('A page that waits for the school %s', async (_, combinationId, times) => {
  // The clock has to be faked before the page opens, or its timers would run in real time. Date is
  // included so that the time of day moves on together with the timers.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] })
  onTestFinished(() => void vi.useRealTimers())
  const { fail, questions } = await openPaid(combinationId)
  fail()
  // Opening the page has already asked once, so only the questions after this point count.
  const before = questions()
  await vi.advanceTimersByTimeAsync(65_000)
  expect(questions() - before).toBe(times)
})
