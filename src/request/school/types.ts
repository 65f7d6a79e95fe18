import type { HttpOptions } from '@/platform/http'
import type { Answer } from '../outcome/failure'

/** An answer of the school service. Lists come as `rows`. */
export interface SchoolAnswer<Data = unknown, Row = unknown> extends Answer {
  data?: Data
  rows?: Row[]
  total?: number
  /** The HTTP status of the last attempt, if all have failed. */
  statusCode?: number
  /** That answer said after how many seconds to try again. */
  asksToWait?: boolean
}

export interface RequestFlags {
  /** Does not show the loader. */
  noLoading?: boolean
  /** Sends no token, and the default headers unless the caller gives some. */
  noCheckAuth?: boolean
  /** Shows no message, whatever goes wrong. */
  noToast?: boolean
  /** Treats a 401 like any other failure. */
  noAuth?: boolean
  /** Does not open the login page. Use it on pages for guests. */
  noLogin?: boolean
  /** Never retries: a request without an answer may have arrived, and must not arrive twice. */
  once?: boolean
  /** Gives the service more time, because it has to create something first. */
  isLongWork?: boolean
  /** Lets the request continue when the page is hidden or closed. */
  keepalive?: boolean
  /** Its answer still counts after its member has signed out, because the request names them. */
  isOwed?: boolean
  /** The school and the major to send instead of the present ones. */
  under?: { orgDeptId: unknown; specialtyId: unknown }
}

export type RequestOptions = Partial<Omit<HttpOptions, 'url' | 'signal'>>
