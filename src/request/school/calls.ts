import { request, type RequestFlags } from './request'

type Values = Record<string, unknown>

/** For steps that show themselves that something is on its way. A refusal is still said. */
export const quiet: RequestFlags = { noLoading: true }
/** For what `loadable` and `usePagedList` hold: they show the wait and the failure themselves. */
export const silent: RequestFlags = { noLoading: true, noToast: true }

const formEncoded = { 'content-type': 'application/x-www-form-urlencoded' }

/**
 * Declares a request to the school service in the name of whoever is signed in. `Data` and `Row` are
 * what a good answer holds as its `data` and its `rows`.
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

/**
 * Declares a request that creates, counts, spends or turns something over. It goes out once, whoever
 * calls it: one without an answer may have arrived. What only sets a value is a `memberCall`.
 */
export function memberDeed<Data, Row = unknown, Asked extends object = Values>(
  ...declared: [path: string, method?: string, body?: 'json' | 'form']
) {
  const call = memberCall<Data, Row, Asked>(...declared)
  return (asked: Asked, flags?: RequestFlags) => call(asked, { ...flags, once: true })
}

/** Declares a request that anybody may make: it goes without the token. */
export function guestCall<Data, Row = unknown>(path: string) {
  return (asked: Values, flags?: RequestFlags) =>
    request<Data, Row>(path, { data: asked }, { ...flags, noCheckAuth: true })
}
