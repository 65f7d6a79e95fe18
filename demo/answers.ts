import type { Context } from 'hono'
import { HTTPException } from 'hono/http-exception'
import { memberWithId, type Member } from './data/members'
import { memberIdOf, wasEnded } from './data/sessions'

export const ok = (context: Context, data: unknown = null) =>
  context.json({ code: 200, msg: '操作成功', data })

export const refuse = (context: Context, code: number, msg: string) => context.json({ code, msg })

interface AskedPage {
  pageNum?: string
  pageSize?: string
}

/** The page of a list that was asked for. Past the end, the school repeats the last one. */
export function pageIn<Entry>(list: readonly Entry[], asked: AskedPage, usualSize = 10) {
  const size = Number(asked.pageSize || usualSize)
  const last = Math.max(1, Math.ceil(list.length / size))
  const start = (Math.min(Number(asked.pageNum || 1), last) - 1) * size
  return list.slice(start, start + size)
}

export const pageOf = <Entry>(context: Context, list: readonly Entry[], usualSize?: number) =>
  pageIn(list, context.req.query(), usualSize)

/** Answers with one page of a list, in the form that most lists have. */
export const rows = (context: Context, list: readonly unknown[]) =>
  context.json({ code: 200, msg: '查询成功', total: list.length, rows: pageOf(context, list) })

const tokenOf = (context: Context) => context.req.header('authorization')?.replace(/^Bearer /, '')

/** The member whose token came with the request. */
export const memberOf = (context: Context): Member | undefined =>
  memberWithId(memberIdOf(tokenOf(context)))

/** Answers only signed-in members. */
export const forMember =
  (answer: (context: Context, member: Member) => Response | Promise<Response>) =>
  (context: Context) => {
    const member = memberOf(context)
    return member ? answer(context, member) : askForSignIn(context)
  }

/** The shop refuses in the body, the school with the status: 406 if the sign-in was ended. */
function askForSignIn(context: Context) {
  if (context.req.path.startsWith('/api-shop/')) return refuse(context, 401, '请先登录')
  if (wasEnded(tokenOf(context))) return refuse(context, 406, '登录已失效，请重新登录')
  return context.json({ code: 401, msg: '请先登录' }, 401)
}

/** The parameters of a request, from its query and its body. */
export async function parametersOf<Parameters = Record<string, string>>(
  context: Context,
): Promise<Parameters> {
  const query = context.req.query()
  const inBody = !['GET', 'HEAD'].includes(context.req.method)
  return { ...query, ...(inBody && (await bodyOf(context))) } as Parameters
}

/** The parameters of a request that must send a form, because the real service reads no JSON. */
export const formOf = (context: Context) =>
  context.req.parseBody() as Promise<Partial<Record<string, string>>>

async function bodyOf(context: Context): Promise<Record<string, unknown>> {
  const type = context.req.header('content-type') ?? ''
  if (!type.includes('json')) return context.req.parseBody()
  try {
    return await context.req.json()
  } catch {
    throw new HTTPException(400, { message: '请求体不是 JSON' })
  }
}
