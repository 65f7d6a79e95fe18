import { request, type RequestFlags } from './request'

type Values = Record<string, unknown>

/** For steps that show their progress themselves. A refusal still shows a message. */
export const quiet: RequestFlags = { noLoading: true }
/** For `loadable` and `usePagedList`, which show progress and failure themselves. */
export const silent: RequestFlags = { noLoading: true, noToast: true }
/** For a question that the app repeats anyway, so that a busy service does not get retries too. */
export const repeated: RequestFlags = { ...silent, once: true }

const formEncoded = { 'content-type': 'application/x-www-form-urlencoded' }

/**
 * Declares a request to the school service as the signed-in member. `Data` and `Row` are the types
 * of the answer's `data` and `rows`.
 */
export function memberCall<Data, Row = unknown, Asked extends object = Values>(
  path: string,
  method = 'GET',
  body: 'json' | 'form' = 'json',
) {
  const header = body === 'form' ? formEncoded : undefined
  return (asked: Asked, flags?: RequestFlags) =>
    request<Data, Row>(path, { method, header, data: { ...asked } as Values }, flags)
}

/** Declares a `memberCall` to a path that ends with an id, which comes before the other values. */
export const callById =
  <Data, Row = unknown>(path: string) =>
  (id: number | string | null | undefined, asked: Values = {}, flags?: RequestFlags) =>
    memberCall<Data, Row>(`${path}/${encodeURIComponent(String(id))}`)(asked, flags)

/**
 * Declares a request that creates, counts, spends or submits something. It is sent only once, since
 * it may have arrived even without an answer. If it only sets a value, use `memberCall`.
 */
export function memberDeed<Data, Row = unknown, Asked extends object = Values>(
  ...declared: [path: string, method?: string, body?: 'json' | 'form']
) {
  const call = memberCall<Data, Row, Asked>(...declared)
  return (asked: Asked, flags?: RequestFlags) => call(asked, { ...flags, once: true })
}

/** Declares a request that needs no sign-in: it is sent without the token. */
export function guestCall<Data, Row = unknown>(path: string) {
  return (asked: Values, flags?: RequestFlags) =>
    request<Data, Row>(path, { data: asked }, { ...flags, noCheckAuth: true })
}
