import { request, type RequestFlags } from './school'

type Parameters = Record<string, unknown>

/** A call that anybody may make: it goes without the token. */
export const open =
  <Data, Row = unknown>(path: string) =>
  (data: Parameters, flags?: RequestFlags) =>
    request<Data, Row>(path, { data }, { ...flags, noCheckAuth: true })

/** A call in the name of whoever is signed in. */
export const own =
  <Data, Row = unknown>(path: string, method = 'GET') =>
  (data: Parameters, flags?: RequestFlags) =>
    request<Data, Row>(path, { method, data }, flags)
