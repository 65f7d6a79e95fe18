/*
 * Runs a setup in a Vue scope with fake timers and a fake vendor, then lets the test emit events
 * and read the recorded calls. The vendor is in place before the setup runs, and all of it is
 * undone when the test finishes.
 */
import { onTestFinished, vi } from 'vitest'
import { effectScope } from 'vue'
import { sentAsJson } from '@/platform/live/events'
import type { LiveSdk } from '@/platform/live/liveSdk'

/**
 * Sets up a part of a class with a clock of the test's own, and a vendor that only records its
 * calls.
 */
export function inClass<Part>(setUp: () => Part) {
  vi.useFakeTimers()
  const handlers: [event: string, handler: (payload: unknown) => void][] = []
  const calls: unknown[][] = []
  const known = { on: (...added: (typeof handlers)[number]) => handlers.push(added) }
  const side = new Proxy(known, {
    // Anything but `on` becomes a recorder: mute(1) adds ['mute', 1] to the calls.
    get: (_, method) =>
      Reflect.get(known, method) ?? ((...given: unknown[]) => void calls.push([method, ...given])),
  })
  window.phonePlugins = { ccsdk: { live: side, replay: side } as unknown as LiveSdk }

  const scope = effectScope()
  onTestFinished(() => {
    scope.stop()
    vi.useRealTimers()
    delete window.phonePlugins
  })

  function emit(event: string, value?: unknown) {
    // A string goes out unchanged, so a test can also send text that is not valid JSON.
    const isRecord = sentAsJson.has(event) && typeof value !== 'string'
    for (const [name, handler] of handlers)
      if (name === event) handler(isRecord ? JSON.stringify(value) : value)
  }
  return { part: scope.run(setUp)!, emit, calls, handlers, leave: () => scope.stop() }
}
