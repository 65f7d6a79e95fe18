import type { ClassKind, LiveSdk, Side } from '../../../src/platform/live/liveSdk'
import type { Call, orders } from './orders'

type Orders = typeof orders

/** Plays the teacher and the vendor's service, for tests and for the console in a second tab. */
type DemoLive = {
  [Name in keyof Orders]: (...given: Parameters<Orders[Name]>) => Promise<unknown>
} & { calls: Call[] }

declare global {
  interface Window {
    demoLive: DemoLive
  }
}

/** Loads the code of the stand-in with the first login or order. */
const load = () => import('./vendor')

function side<Kind extends ClassKind>(kind: Kind) {
  const waiting: Pick<Side<object>, 'init'> = {
    init: (options) =>
      load().then((loaded) => Object.assign(waiting, loaded[kind]).init(options), options.fail),
  }
  return waiting as unknown as LiveSdk[Kind]
}

export function liveVendor(): LiveSdk {
  const order =
    (name: keyof Orders) =>
    async (...given: unknown[]) =>
      Reflect.apply((await load()).orders[name], undefined, given)
  window.demoLive = {
    calls: [],
    room: order('room'),
    emit: order('emit'),
    answer: order('answer'),
    fail: order('fail'),
    speed: order('speed'),
  }
  // Before iOS 15.4, the console in a second tab does not work.
  if ('BroadcastChannel' in window)
    new BroadcastChannel('demo-live').addEventListener('message', ({ data: [name, ...given] }) =>
      order(name)(...given),
    )
  return { live: side('live'), replay: side('replay') }
}
