import type { Context } from 'hono'
import { memberOfToken, type Member } from './data/members'

export const ok = (context: Context, data: unknown = null) =>
  context.json({ code: 200, msg: '操作成功', data })

export const refuse = (context: Context, code: number, msg: string) => context.json({ code, msg })

/** One page of a list, as `pageNum` and `pageSize` ask for it. */
export function rows(context: Context, list: readonly unknown[]) {
  const size = Number(context.req.query('pageSize') ?? 10)
  const start = (Number(context.req.query('pageNum') ?? 1) - 1) * size
  return context.json({
    code: 200,
    msg: '查询成功',
    total: list.length,
    rows: list.slice(start, start + size),
  })
}

/** The member whose token the call carries. */
export const memberOf = (context: Context): Member | undefined =>
  memberOfToken(context.req.header('authorization')?.replace('Bearer ', ''))

/** Parameters of a call, wherever it carries them. */
export async function parametersOf(context: Context): Promise<Record<string, string>> {
  const query = context.req.query()
  if (context.req.method === 'GET') return query
  const type = context.req.header('content-type') ?? ''
  const body = type.includes('json') ? await context.req.json() : await context.req.parseBody()
  return { ...query, ...body }
}
