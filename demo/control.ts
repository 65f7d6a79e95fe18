import { setTimeout } from 'node:timers/promises'
import { Hono, type MiddlewareHandler } from 'hono'
import { parametersOf } from './answers'
import { foreignPage, overBadLine, type BadLine } from './badLine'
import { setAhead } from './clock'
import { holdNews } from './later'

/** What a test wants to happen to the next requests to a path. */
export interface Order extends BadLine {
  /** The beginning of the path. */
  path: string
  /** The path must be the same, and not only begin like this one. */
  wholePath?: boolean
  /** Only for requests with these parameters, in their query or body. */
  asking?: Record<string, string | number>
  /** In milliseconds. */
  delay?: number
  status?: number
  /** Sent instead of the school's own answer. */
  body?: unknown
  /**
   * The school carries out the request, but its answer gets lost: the connection breaks, or the
   * page of a gateway or a hotel's network arrives instead.
   */
  lose?: boolean | 'gateway' | 'hotel'
  /** The school acts at once, but its answer takes this many milliseconds. */
  answerAfter?: number
  /** Makes a video file this many bytes long, like that of a long lesson. */
  length?: number
  /** For how many requests this holds. Without it, for all. */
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

/** A school that runs for days must not remember every request. */
const remembered = 1000

let orders: Order[] = []
let recorded: Recorded[] = []

/**
 * Lets tests delay, refuse and read requests, under "/demo/orders" and "/demo/requests". Under
 * "/demo/clock" they set the school's clock `ahead` of the machine's by some seconds, and under
 * "/demo/news" they keep what one service has to tell another.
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
  .post('/news', async (context) => {
    holdNews((await context.req.json<{ isHeld: boolean }>()).isHeld)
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
  // With `ref: false`, a pending answer does not keep a server from stopping.
  if (order.delay) await setTimeout(order.delay, undefined, { ref: false })
  if (order.status !== undefined || order.body !== undefined)
    return context.json(order.body ?? { code: order.status }, (order.status ?? 200) as 200)
  context.set('length', order.length)
  await next()
  if (order.answerAfter) await setTimeout(order.answerAfter, undefined, { ref: false })
  if (typeof order.lose === 'string') return void (context.res = foreignPage(order.lose))
  // Break after the first byte: if nothing arrives at all, a browser repeats the request by itself.
  const line = order.lose ? { breakAfter: 1 } : order
  if (line.breakAfter || order.bytesPerSecond) context.res = await overBadLine(context.res, line)
}
