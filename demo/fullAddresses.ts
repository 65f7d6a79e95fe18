import type { MiddlewareHandler } from 'hono'

/** The services name pictures and pages by whole addresses, whatever address they are reached at. */
export const fullAddresses: MiddlewareHandler = async (context, next) => {
  await next()
  if (!context.res.headers.get('content-type')?.includes('json')) return
  const { origin } = new URL(context.req.url)
  const text = (await context.res.text()).replaceAll(/(?<=[",])\/demo\//g, `${origin}/demo/`)
  context.res = new Response(text, context.res)
}
