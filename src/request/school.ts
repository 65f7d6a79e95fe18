import { config } from '@/config'
import { toast } from '@/platform/feedback'
import { httpRequest, type HttpAnswer, type HttpOptions } from '@/platform/http'
import { getStorage } from '@/platform/storage'
import type { SchoolAnswer } from './types'
import { isHeld, waitForRelease } from './authWait'
import { networkMessage } from './failure'
import { host } from './host'
import { isRenewedSince } from './renewal'
import { getServerUrl } from './serverAddress'
import { mayAskForSignIn } from './signInGuard'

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
  /** Goes on when the page is hidden or closed. */
  keepalive?: boolean
  /** The school and the major to name, in place of the present ones. */
  under?: { orgDeptId: unknown; specialtyId: unknown }
}

export type RequestOptions = Partial<Omit<HttpOptions, 'url' | 'signal'>>

const attempts = 5
const pauseAfterStatus = 500
const pauseAfterSilence = 800
const timeout = 10_000

/**
 * The one road to the school service. Adds the organisation and the major to every call, tries
 * again, and always resolves: callers look at the answer's `code`.
 */
export async function request<Data = unknown, Row = unknown>(
  path: string,
  options: RequestOptions = {},
  flags: RequestFlags = {},
): Promise<SchoolAnswer<Data, Row>> {
  if (isHeld()) await waitForRelease()
  else if (!flags.noLoading) host.showLoader()

  let wasRenewed = false
  for (let attempt = 1; ; attempt++) {
    // Put together anew each time: the sign-in or the organisation may have changed meanwhile.
    const data = parametersOf(options.data, flags)
    const token = getStorage<string>('token')
    const answer = await httpRequest<SchoolAnswer<Data, Row>>({
      timeout,
      keepalive: flags.keepalive,
      ...options,
      url: getServerUrl() + path,
      header: headerOf(options.header, flags),
      data,
    }).catch(() => undefined)

    if (!wasRenewed && refusesToken(answer, flags)) {
      wasRenewed = await isRenewedSince(token)
      if (wasRenewed) continue
    }
    if (answer?.statusCode === 200) {
      report(answer.data, flags, path, data)
      return answer.data
    }
    if (answer?.statusCode === 401 && !flags.noAuth) {
      signOut(flags)
      return answer.data
    }
    if (flags.once || attempt >= attempts) return { code: 'fail', msg: giveUp(answer, flags) }
    await new Promise((resolve) =>
      setTimeout(resolve, answer ? pauseAfterStatus : pauseAfterSilence),
    )
  }
}

/** Whether the service refuses the token that the call carried. */
function refusesToken(answer: HttpAnswer<SchoolAnswer> | undefined, flags: RequestFlags) {
  if (flags.noCheckAuth) return false
  return answer?.statusCode === 401 ? !flags.noAuth : answer?.data.code === 406
}

/** Tells the learner of a refusal that the body carries. */
function report(
  body: SchoolAnswer & { access_token?: string },
  flags: RequestFlags,
  path: string,
  data: Record<string, unknown>,
) {
  stopLoading(flags)
  if (body.code === 0 || body.code === 200 || body.access_token) return
  if (body.code === 406) {
    if (mayAskForSignIn()) host.askForSignIn('school')
    return
  }
  if (!flags.noToast) toast(body.msg || '接口异常')
  console.log(path + JSON.stringify(data, withoutSecrets))
}

function signOut(flags: RequestFlags) {
  stopLoading(flags)
  if (!mayAskForSignIn()) return
  host.signOut()
  host.askForSignIn('school')
}

function giveUp(answer: HttpAnswer | undefined, flags: RequestFlags) {
  stopLoading(flags)
  const msg = answer ? statusMessage(answer) : networkMessage
  if (!flags.noToast && !getStorage('isAuthing')) toast(msg)
  return msg
}

/** The stored organisation and major win over the caller's. Only what has no value is left out. */
function parametersOf(data: RequestOptions['data'], { under }: RequestFlags) {
  const parameters = {
    ...data,
    orgDeptId: getStorage('orgDeptId'),
    specialtyId: getStorage('curMajorId'),
    ...under,
  }
  return Object.fromEntries(
    Object.entries(parameters).filter(([, value]) => value !== null && value !== undefined),
  )
}

function headerOf(header: RequestOptions['header'], flags: RequestFlags) {
  if (flags.noCheckAuth)
    return (
      header ?? {
        'content-type': 'application/x-www-form-urlencoded',
        multiportType: 1,
        siteType: config.siteType ?? 0,
      }
    )
  const token = getStorage<string>('token')
  return token ? { ...header, Authorization: `Bearer ${token}` } : { ...header }
}

function statusMessage({ statusCode, errMsg }: HttpAnswer) {
  if (statusCode >= 500) return `服务器内部错误：${statusCode}|${errMsg}`
  return statusCode >= 300 ? `请求状态码：${statusCode}` : networkMessage
}

function stopLoading(flags: RequestFlags) {
  if (!flags.noLoading) host.hideLoader()
}

const secret = /pwd|password|token|secret/i
const withoutSecrets = (name: string, value: unknown) => (secret.test(name) ? undefined : value)
