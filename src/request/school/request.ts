/*
 * Composes a call to the school service and hands it to `travel`, which sends it through
 * `asMember`. Address, headers and parameters are built afresh for each attempt, so a retry
 * carries the token and school stored by then.
 */
import { config } from '@/config'
import { getStorage } from '@/platform/storage'
import { logger } from '@/util/logger'
import { getServerUrl } from '../road/serverAddress'
import { asMember } from '../signIn/asMember'
import { bearer, presentMember } from '../signIn/presentMember'
import { travel, withValues, type Send } from './travel'
import type { RequestFlags, RequestOptions, SchoolAnswer } from './types'

export type { RequestFlags }

const log = logger('request/school/request')

/**
 * Every request to the school service goes through here. It adds the organisation and the major,
 * retries, and always resolves: callers check the answer's `code`.
 */
export function request<Data = unknown, Row = unknown>(
  path: string,
  options: RequestOptions = {},
  flags: RequestFlags = {},
) {
  // Taken before `travel` may wait for a release, so it belongs to the moment of asking, unlike
  // what `compose` reads later.
  const caller = presentMember()
  // Also runs for the log of a refusal, so it must not change anything.
  const compose = () => ({
    ...options,
    url: getServerUrl() + path,
    header: headerOf(options.header, flags),
    data: parametersOf(options.data, flags),
  })
  const { noCheckAuth: isAnonymous, noAuth: takesRefusal, isOwed, noLogin } = flags
  const send: Send = (attempt) =>
    asMember(attempt, { caller, isAnonymous, isOwed, noLogin, takesRefusal })

  return travel({ path, method: options.method, log, compose, send }, flags) as Promise<
    SchoolAnswer<Data, Row>
  >
}

/** The stored organisation and major override the caller's. */
const parametersOf = (data: RequestOptions['data'], { under }: RequestFlags) =>
  withValues({
    ...data,
    orgDeptId: getStorage('orgDeptId'),
    specialtyId: getStorage('curMajorId'),
    ...under,
  })

/**
 * Without a token, the caller's header replaces the defaults as a whole: none of them is added to
 * { a: 1 }.
 */
function headerOf(header: RequestOptions['header'], flags: RequestFlags) {
  if (flags.noCheckAuth)
    return (
      header ?? {
        'content-type': 'application/x-www-form-urlencoded',
        multiportType: 1,
        siteType: config.siteType ?? 0,
      }
    )
  return { ...header, ...bearer() }
}
