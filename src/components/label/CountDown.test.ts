/*
 * Checks what the countdown shows for an end given in seconds, and at which moments it calls
 * onEnd.
 */
import { createApp, h, nextTick, type App } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import CountDown from './CountDown.vue'

beforeEach(() => void vi.useFakeTimers({ now: 1_800_000_000_000 }))
afterEach(() => {
  for (const app of shown.splice(0)) app.unmount()
  vi.useRealTimers()
})

const shown: App[] = []

const now = 1_800_000_000
const show = (properties: object) => {
  const place = document.createElement('div')
  const app = createApp(() => h(CountDown, properties as never))
  app.mount(place)
  shown.push(app)
  return () => place.textContent.replace(/\s/g, '')
}

// The 3723 seconds are 1:02:03, and the extra day turns into 25 hours unless `days` is set.
test.each([
  [{ end: now + 86_400 + 3723 }, '25:02:03'],
  [{ end: String(now + 86_400 + 3723), days: true }, '01天01:02:03'],
  [{ end: now - 5 }, '00:00:00'],
  [{ end: '' }, '00:00:00'],
])('%o', (properties, text) => {
  expect(show(properties)()).toBe(text)
})

// The calls fall 0, 1, 5 and 60 seconds after the end, without those that are past at loading: an
// end at now - 3 leaves 5 - 3 = 2 and 60 - 3 = 57.
test.each([
  ['just before its end', now + 2, [2, 3, 7, 62]],
  ['by a service that said right after its end that it goes on', now - 3, [2, 57]],
  ['long after its end', now - 60, []],
])('Loaded %s, it says when to ask again', async (_, end, seconds) => {
  const said: number[] = []
  const text = show({ end, onEnd: () => said.push(Date.now() / 1000 - now) })
  for (let second = 0; second < 70; second++) {
    vi.advanceTimersByTime(1000)
    await nextTick()
  }
  expect(text()).toBe('00:00:00')
  expect(said).toEqual(seconds)
})
