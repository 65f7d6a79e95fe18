import { vi } from 'vitest'

export interface Call {
  method: string
  path: string
  query: Record<string, string>
  headers: Record<string, string>
  /** The content of a JSON or form body. */
  body?: Record<string, unknown>
}

/**
 * Answers instead of all services, and returns the list of requests. The answer is a body or a
 * whole `Response`. If `answer` throws, the request gets no answer.
 */
export function answerWith(answer: (call: Call) => unknown): Call[] {
  const calls: Call[] = []
  vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
    const { pathname, searchParams } = new URL(address)
    const call: Call = {
      method: init.method!,
      path: pathname,
      query: Object.fromEntries(searchParams),
      headers: Object.fromEntries(new Headers(init.headers)),
      body: contentOf(init.body),
    }
    calls.push(call)
    const given = await answer(call)
    return given instanceof Response ? given : Response.json(given)
  })
  return calls
}

function contentOf(body: RequestInit['body']) {
  if (body instanceof URLSearchParams) return Object.fromEntries(body)
  return typeof body === 'string' ? JSON.parse(body) : undefined
}
