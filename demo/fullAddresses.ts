import type { MiddlewareHandler } from 'hono'

/** The services send full addresses of pictures and pages, with the host that was asked. */
export const fullAddresses: MiddlewareHandler = async (context, next) => {
  await next()
  if (!context.res.headers.get('content-type')?.includes('json')) return
  const { origin } = new URL(context.req.url)
  const text = (await context.res.text()).replaceAll(/(?<=[",])\/demo\//g, `${origin}/demo/`)
  context.res = new Response(text, context.res)
}
