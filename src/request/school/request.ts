import { config } from '@/config'
import { getStorage } from '@/platform/storage'
import { logger } from '@/util/logger'
import { host } from '../road/host'
import { bearer, isForAnother, presentMember, storedToken } from '../signIn/presentMember'
import { afterRefusal, isRenewable } from '../signIn/renewal'
import { travel, withValues } from './travel'
import { getServerUrl } from '../road/serverAddress'
import { mayAskForSignIn } from '../signIn/signInGuard'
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
  const caller = presentMember()
  let token = ''
  let wentAgain = false
  const isLeft = () => !flags.noCheckAuth && isForAnother(caller)

  function compose() {
    token = storedToken()
    return {
      ...options,
      url: getServerUrl() + path,
      header: headerOf(options.header, flags),
      data: parametersOf(options.data, flags),
    }
  }

  async function onSignInRefused(code: number) {
    // The request was sent without the member's token, so its refusal says nothing about that
    // token.
    if (flags.noCheckAuth && storedToken()) return 'refused'
    const next = wentAgain ? 'refused' : await afterRefusal(token, caller)
    wentAgain = true
    if (next !== 'refused' || isLeft()) return next

    if (code === 401 && token === storedToken() && !isRenewable()) host.signOut()
    if (!flags.noLogin && mayAskForSignIn()) host.askForSignIn()
    return next
  }

  return travel({ path, log, isLeft, compose, onSignInRefused }, flags) as Promise<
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
