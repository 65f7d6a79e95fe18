import { setTimeout } from 'node:timers/promises'
import { Hono, type MiddlewareHandler } from 'hono'
import { parametersOf } from './answers'
import { foreignPage, overBadLine, type BadLine } from './badLine'
import { setAhead } from './clock'

/** What a test wants to happen to the next calls of a path. */
export interface Order extends BadLine {
  /** Beginning of the path. */
  path: string
  /** Spares the paths that only begin like this one. */
  wholePath?: boolean
  /** Holds only for calls with these parameters, in their query or their body. */
  asking?: Record<string, string | number>
  /** In milliseconds. */
  delay?: number
  status?: number
  /** Answer in place of the school's own. */
  body?: unknown
  /**
   * The school acts on the call, and its answer is lost on the way: the line breaks, or the page of
   * a gateway or of a hotel's network comes in its place.
   */
  lose?: boolean | 'gateway' | 'hotel'
  /** The school acts at once, and its answer is so many milliseconds on the way. */
  answerAfter?: number
  /** Makes a video file so many bytes long, as that of a long lesson is. */
  length?: number
  /** How many calls it holds for; all of them when left out. */
  times?: number
}

declare module 'hono' {
  interface ContextVariableMap {
    length: Order['length']
  }
}

export interface Recorded {
  method: string
  path: string
  query: Record<string, string>
  headers: Record<string, string>
  body: string
}

/** A school that runs for days need not remember every call. */
const remembered = 1000

let orders: Order[] = []
let recorded: Recorded[] = []

/**
 * Lets tests slow down, refuse and look at calls, under "/demo/orders" and "/demo/requests", and set
 * the school's clock so many seconds `ahead` of the machine's, under "/demo/clock".
 */
export const control = new Hono()
  .post('/orders', async (context) => {
    orders.push(await context.req.json<Order>())
    return context.json({ code: 200 })
  })
  .delete('/orders', (context) => {
    orders = []
    recorded = []
    return context.json({ code: 200 })
  })
  .post('/clock', async (context) => {
    setAhead((await context.req.json<{ ahead: number }>()).ahead)
    return context.json({ code: 200 })
  })
  .get('/requests', (context) =>
    context.json(recorded.filter(({ path }) => path.startsWith(context.req.query('path') ?? ''))),
  )

export const recordCalls: MiddlewareHandler = async (context, next) => {
  const { method, path, raw } = context.req
  if (!path.startsWith('/demo/') || path.startsWith('/demo/videos/')) {
    recorded.push({
      method,
      path,
      query: context.req.query(),
      headers: Object.fromEntries(raw.headers),
      body: method === 'GET' ? '' : await raw.clone().text(),
    })
    recorded = recorded.slice(-remembered)
  }
  return next()
}

export const followOrders: MiddlewareHandler = async (context, next) => {
  const given = orders.some(({ asking }) => asking) ? await parametersOf(context) : {}
  const order = orders.find(
    ({ path, wholePath, asking = {} }) =>
      (wholePath ? context.req.path === path : context.req.path.startsWith(path)) &&
      Object.entries(asking).every(([name, value]) => given[name] == value),
  )
  if (!order) return next()
  if (order.times && --order.times === 0) orders = orders.filter((other) => other !== order)
  // A server that is told to end does not wait for an answer that nobody waits for any more.
  if (order.delay) await setTimeout(order.delay, undefined, { ref: false })
  if (order.status !== undefined || order.body !== undefined)
    return context.json(order.body ?? { code: order.status }, (order.status ?? 200) as 200)
  context.set('length', order.length)
  await next()
  if (order.answerAfter) await setTimeout(order.answerAfter, undefined, { ref: false })
  if (typeof order.lose === 'string') return void (context.res = foreignPage(order.lose))
  // After its first byte: a browser repeats a call by itself of which nothing at all came back.
  const line = order.lose ? { breakAfter: 1 } : order
  if (line.breakAfter || order.bytesPerSecond) context.res = await overBadLine(context.res, line)
}
