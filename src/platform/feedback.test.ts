/*
 * Checks which dialog shows, how each one is answered or dropped, and how long a toast stays. The
 * dialogs and their queue live in the module and the page, so each test has to leave none behind.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { until } from '@tests/unit/until'
import { declineModal, hideModal, lastingModal, modal, toast } from './feedback'

/**
 * Skips dialogs that are hidden but still in the document.
 */
const texts = () =>
  [...document.querySelectorAll<HTMLElement>('.van-dialog')]
    .filter(({ style }) => style.display !== 'none')
    .map((dialog) => dialog.querySelector('.van-dialog__message')?.textContent)
const shows = (text?: string) => until(() => expect(texts()).toEqual(text ? [text] : []))
const tap = (button: 'cancel' | 'confirm') =>
  document.querySelector<HTMLElement>(`.van-dialog__${button}`)!.click()
const pressBack = () => dispatchEvent(new PopStateEvent('popstate'))

let answers: [content: string, isConfirmed: boolean][]
const ask = (content: string, show: typeof modal = modal, showCancel = true) =>
  void show({ content, showCancel }).then((answer) => answers.push([content, answer]))

beforeEach(() => void (answers = []))
// `hideModal` drops only the learner's own dialog. A test must itself answer or withdraw those
// opened by `lastingModal`.
afterEach(async () => {
  hideModal()
  await shows()
})

test('Unexpected dialogs keep their order, and wait for the answer to the learner’s own question', async () => {
  ask('first', lastingModal)
  ask('second', lastingModal)
  await shows('first')
  ask('own')
  await shows('own')
  ask('third', lastingModal)
  await shows('own')
  // Each text must be showing before the tap, or the tap would hit the previous dialog.
  for (const text of ['own', 'first', 'second', 'third']) {
    await shows(text)
    tap('confirm')
  }
  await shows()
  expect(answers).toEqual(['own', 'first', 'second', 'third'].map((text) => [text, true]))
})

test('The back key closes the learner’s own notices and unanswered questions, and no others', async () => {
  ask('unasked', lastingModal)
  // Without a cancel button it is a notice, which the back key answers with false. With one it is
  // a question that gets no answer, so "own" appears only once in `answers`.
  for (const showCancel of [false, true]) {
    ask('own', modal, showCancel)
    await shows('own')
    pressBack()
    await shows('unasked')
  }
  pressBack()
  await shows('unasked')
  tap('cancel')
  await shows()
  expect(answers).toEqual([
    ['own', false],
    ['unasked', false],
  ])
})

test('A question to a member who has left is declined, and a withdrawn one is forgotten', async () => {
  const room = new AbortController()
  void lastingModal({ content: 'room' }, room.signal).then(() => answers.push(['room', true]))
  ask('own')
  await shows('own')
  // Withdrawn while it waits behind "own", so it neither shows afterwards nor adds an answer.
  room.abort()
  await shows('own')
  declineModal()
  await shows()
  expect(answers).toEqual([['own', false]])
})

test('A message that is repeated in its last moment shows for its whole time again', async () => {
  vi.useFakeTimers()
  const isShown = () => document.querySelector<HTMLElement>('.van-toast')?.style.display !== 'none'
  // The second toast comes at 1400 ms, just before the first would end at about 1500, and must
  // still show at 2800.
  for (const time of [1400, 1400]) {
    // Two calls that fail together both say it.
    for (const text of ['网络异常', '网络异常']) toast(text)
    await vi.advanceTimersByTimeAsync(time)
    expect(isShown()).toBe(true)
  }
  await vi.advanceTimersByTimeAsync(1000)
  expect(isShown()).toBe(false)

  toast('提现金额不能低于最低提现金额，且每天只能申请一次')
  // The first click comes within the usual 1500 ms and is ignored. The second comes at 1700 ms,
  // when the long text still shows, and closes it.
  for (const staysShown of [true, false]) {
    document.body.click()
    await vi.advanceTimersByTimeAsync(1700)
    expect(isShown()).toBe(staysShown)
  }
  vi.useRealTimers()
})
