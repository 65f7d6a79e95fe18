import { Hono, type MiddlewareHandler } from 'hono'

/** What a test wants to happen to the next calls of a path. */
export interface Order {
  /** Beginning of the path. */
  path: string
  /** In milliseconds. */
  delay?: number
  status?: number
  /** Answer in place of the school's own. */
  body?: unknown
  /** How many calls it holds for; all of them when left out. */
  times?: number
}

export interface Recorded {
  method: string
  path: string
  query: Record<string, string>
  headers: Record<string, string>
  body: string
}

let orders: Order[] = []
let recorded: Recorded[] = []

/** Lets tests slow down, refuse and look at calls, under "/demo/orders" and "/demo/requests". */
export const control = Object.assign(
  new Hono()
    .post('/orders', async (context) => {
      orders.push(await context.req.json<Order>())
      return context.json({ code: 200 })
    })
    .delete('/orders', (context) => {
      orders = []
      recorded = []
      return context.json({ code: 200 })
    })
    .get('/requests', (context) =>
      context.json(recorded.filter(({ path }) => path.startsWith(context.req.query('path') ?? ''))),
    ),
  { meddle: meddle() },
)

function meddle(): MiddlewareHandler {
  return async (context, next) => {
    const { method, path } = context.req
    const { headers } = context.req.raw
    const body = method === 'GET' ? '' : await context.req.raw.clone().text()
    if (!path.startsWith('/demo/'))
      recorded.push({
        method,
        path,
        body,
        query: context.req.query(),
        headers: Object.fromEntries(headers),
      })

    const order = orders.find((candidate) => path.startsWith(candidate.path))
    if (!order) return next()
    if (order.times && --order.times === 0) orders = orders.filter((other) => other !== order)
    if (order.delay) await new Promise((resolve) => setTimeout(resolve, order.delay))
    if (order.status === undefined && order.body === undefined) return next()
    return context.json(order.body ?? { code: order.status }, (order.status ?? 200) as 200)
  }
}
