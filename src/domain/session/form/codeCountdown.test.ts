import { effectScope } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useCodeCountdown } from './codeCountdown'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const start = (options?: Parameters<typeof useCodeCountdown>[0]) => {
  const button = effectScope(true).run(() => useCodeCountdown(options))!
  button.sendCode()
  return button
}

test('Counts from 59 to 1 and then offers another code', () => {
  const button = start()
  expect(button.disabled.value).toBe(true)
  vi.advanceTimersByTime(1000)
  expect(button.text.value).toBe('剩余 59s')
  vi.advanceTimersByTime(58_000)
  expect(button.text.value).toBe('剩余 1s')
  vi.advanceTimersByTime(1000)
  expect([button.disabled.value, button.text.value, button.times.value]).toEqual([
    false,
    '重新获取',
    60,
  ])
})

test('May show the last second too', () => {
  const button = start({ last: 0 })
  vi.advanceTimersByTime(60_000)
  expect([button.disabled.value, button.text.value]).toEqual([true, '剩余 0s'])
  vi.advanceTimersByTime(1000)
  expect(button.disabled.value).toBe(false)
})

test('A second tap does not speed it up', () => {
  const button = start()
  vi.advanceTimersByTime(500)
  button.sendCode()
  vi.advanceTimersByTime(1500)
  expect(button.times.value).toBe(58)
})

test('Time goes on while the app is in the background', () => {
  const button = start()
  vi.setSystemTime(Date.now() + 45_000)
  vi.advanceTimersByTime(1000)
  expect(button.times.value).toBe(14)
})

test('A code that was not sent frees the button', () => {
  const button = start()
  vi.advanceTimersByTime(3000)
  button.reset()
  vi.advanceTimersByTime(3000)
  expect([button.disabled.value, button.text.value]).toEqual([false, '获取验证码'])
})

test('A clock that is put back does not lengthen the count', () => {
  const button = start()
  vi.advanceTimersByTime(10_000)
  vi.setSystemTime(Date.now() - 3_600_000)
  vi.advanceTimersByTime(50_000)
  expect(button.disabled.value).toBe(false)
})

test('Taps before the answer ask for one code; a refusal lets the next tap ask again', async () => {
  const button = effectScope(true).run(() => useCodeCountdown())!
  const ask = vi.fn<() => Promise<boolean>>().mockResolvedValueOnce(false).mockResolvedValue(true)
  await Promise.all([button.send(ask), button.send(ask)])
  expect([ask.mock.calls.length, button.disabled.value]).toEqual([1, false])
  await button.send(ask)
  expect([ask.mock.calls.length, button.disabled.value]).toEqual([2, true])
})
