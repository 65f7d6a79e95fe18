/*
 * Translates the driver's calls into HTTP requests to one WebDriver session. Taps, swipes and
 * typing share the actions endpoint, while the other commands have their own. Ending the browser
 * is left to the caller's `close`.
 */
import type { Driver, Point } from './driver'

const patience = 30_000

/** Sends one command of the WebDriver protocol. */
export async function command<Value>(address: string, body?: object) {
  // The body decides the method, so commands without parameters still pass `{}` to be sent as
  // POST.
  const answer = await fetch(address, {
    method: body ? 'POST' : 'GET',
    body: JSON.stringify(body),
    signal: AbortSignal.timeout(patience),
  })
  const { value } = await answer.json()
  if (!answer.ok) throw new Error(`${value.error}: ${value.message}`)
  return value as Value
}

/**
 * Controls the session at this address with a mouse, because WebKit on Linux has no touch input.
 */
export function webDriver(session: string, close: Driver['close']): Driver {
  const act = (type: 'pointer' | 'key', actions: object[]) =>
    command(`${session}/actions`, { actions: [{ type, id: type, actions }] })
  const moveTo = ([x, y]: Point) => ({ type: 'pointerMove', x: Math.round(x), y: Math.round(y) })
  // A single point gives no moves between down and up, which is a click. The five points of
  // `swipeOn` give four moves of 30 ms, so 120 ms in all.
  const drag = ([first, ...rest]: Point[]) =>
    act('pointer', [
      moveTo(first!),
      { type: 'pointerDown', button: 0 },
      ...rest.map((point) => ({ ...moveTo(point), duration: 30 })),
      { type: 'pointerUp', button: 0 },
    ])
  const press = (value: string) => ['keyDown', 'keyUp'].map((type) => ({ type, value }))
  return {
    goTo: (url) => command(`${session}/url`, { url }),
    back: () => command(`${session}/back`, {}),
    reload: () => command(`${session}/refresh`, {}),
    evaluate: (expression) =>
      command(`${session}/execute/sync`, { script: `return ${expression}`, args: [] }),
    tap: (point) => drag([point]),
    swipe: drag,
    // Spreading splits the text by code points, so a character made of two UTF-16 units stays one
    // key.
    type: (text) => act('key', [...text].flatMap(press)),
    picture: async () => Buffer.from(await command<string>(`${session}/screenshot`), 'base64'),
    close,
  }
}
