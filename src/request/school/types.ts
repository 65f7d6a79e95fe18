import type { HttpOptions } from '@/platform/http'
import type { Answer } from '../outcome/failure'

/** Answer of the school service. Lists come as `rows`. */
export interface SchoolAnswer<Data = unknown, Row = unknown> extends Answer {
  data?: Data
  rows?: Row[]
  total?: number
  /** Of the last try, where the road gave up. */
  statusCode?: number
}

export interface RequestFlags {
  /** Leaves the loader alone. */
  noLoading?: boolean
  /** Sends no token, and the default headers unless the caller gives some. */
  noCheckAuth?: boolean
  /** Shows no message, whatever goes wrong. */
  noToast?: boolean
  /** Takes a 401 for a failure like any other. */
  noAuth?: boolean
  /** One try only: a call without an answer may have arrived, and must not arrive twice. */
  once?: boolean
  /** The service has to make something first, and gets more time for it. */
  isLongWork?: boolean
  /** Goes on when the page is hidden or closed. */
  keepalive?: boolean
  /** Its answer counts also when its member has left meanwhile: it is theirs by name. */
  isOwed?: boolean
  /** The school and the major to name, in place of the present ones. */
  under?: { orgDeptId: unknown; specialtyId: unknown }
}

export type RequestOptions = Partial<Omit<HttpOptions, 'url' | 'signal'>>
