/*
 * Runs whole draws against mocked calls and fake timers. `opened` prepares a loaded lottery and
 * the win that the service will answer with, and each test then draws and looks at the light, the
 * popup and the remaining chances.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope, reactive, watch } from 'vue'
import { getLotteryTypeData, startLottery, type LotteryWin } from '@/domain/lottery/calls'
import { toast } from '@/platform/feedback'
import { refusal } from '@/request/outcome/failure'
import { useLottery } from './useLottery'

vi.mock('@/domain/lottery/calls')
vi.mock('@/platform/feedback')

beforeEach(() => {
  vi.resetAllMocks()
  vi.useFakeTimers()
  // Reports no wish for reduced motion, so the light takes its whole way and not just the last
  // step.
  vi.stubGlobal('matchMedia', () => ({ matches: false }))
})
afterEach(() => vi.useRealTimers())

async function opened(won: Partial<LotteryWin>, lotteryNum = 2) {
  // The id 11 stands in cells 1 and 3, to show that the first match counts. The ninth prize, 18,
  // lies beyond the ring of eight.
  const prize = [10, 11, 12, 11, 14, 15, 16, 17, 18].map((id) => ({ id, name: '' }))
  const data = { storeLottery: { id: 1, prize }, lotteryNum }
  vi.mocked(getLotteryTypeData).mockResolvedValue({ code: 200, data })
  const win = { id: 10, recordId: 77, name: '', type: 2, ...won }
  vi.mocked(startLottery).mockResolvedValue({ code: 200, data: win })
  const lottery = effectScope().run(() => reactive(useLottery(1)))!
  await lottery.load()
  return lottery
}

test('The light runs three rounds from cell 3 to the first match, and only then the result shows', async () => {
  // The id is a string here and a number in the prizes, and still has to match.
  const lottery = await opened({ id: '11' })
  const lit: { cell?: number; at: number; showsResult: boolean }[] = []
  watch(
    () => lottery.light.cell,
    (cell) => lit.push({ cell, at: Date.now(), showsResult: lottery.aleartStatus }),
  )
  void lottery.draw()
  await vi.advanceTimersByTimeAsync(1000)
  // The first draw is still running, so this one must send nothing.
  await lottery.draw()
  await vi.runAllTimersAsync()

  // Cell 1 lies (1 - 3 + 8) % 8 = 6 steps past the start. With three rounds of 8 that makes step
  // 30, so 31 cells light up.
  expect(lit.map(({ cell }) => cell).join('')).toBe(`${'34567012'.repeat(3)}3456701`)
  // A step first takes 100 ms. The one before the last takes 100 + 45 * 7 = 415 ms.
  expect(lit.at(-1)!.at - lit.at(-2)!.at).toBeGreaterThan(3 * (lit[1]!.at - lit[0]!.at))
  expect(lit.some(({ showsResult }) => showsResult)).toBe(false)
  expect(lottery.aleartStatus).toBe(true)
  expect(startLottery).toHaveBeenCalledOnce()
  expect(lottery.info.content?.lotteryNum).toBe(1)
})

test.each([
  ['goods', { type: 6 }, 77],
  ['goods that are a course', { type: 6, relevanceCourseId: 5 }, undefined],
  ['points', { type: 2 }, undefined],
])(
  'A prize in no cell shows at once, and the form follows as needed: %s',
  async (_, kind, claimed) => {
    const lottery = await opened({ id: 18, ...kind })
    await lottery.draw()
    expect([lottery.aleartStatus, lottery.light.cell]).toEqual([true, undefined])
    lottery.closeResult()
    expect(lottery.claimed).toBe(claimed)
  },
)

test('A refused draw costs no chance and frees the grid', async () => {
  const lottery = await opened({ id: 99 })
  // Only the first call is refused. The second draw gets the win from `opened`.
  vi.mocked(startLottery).mockRejectedValueOnce(refusal('活动太火爆'))
  await lottery.draw()
  expect(toast).toHaveBeenCalledWith('活动太火爆')
  expect([lottery.aleartStatus, lottery.info.content?.lotteryNum]).toEqual([false, 2])
  await lottery.draw()
  expect(lottery.aleartStatus).toBe(true)
})

test('Without a chance nothing is sent', async () => {
  await (await opened({}, 0)).draw()
  expect(startLottery).not.toHaveBeenCalled()
})
