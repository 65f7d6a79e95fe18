import { config } from '@/config'
import { toast } from '@/platform/feedback'
import { httpRequest, type HttpAnswer, type HttpOptions } from '@/platform/http'
import { getStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import { hideLoadingCustom, showLoadingCustom } from '@/store/loader'
import type { SchoolAnswer } from '@/store/types'
import { waitForRelease } from './authWait'
import { getServerUrl } from './serverAddress'
import { mayAskForSignIn } from './signInGuard'

export interface RequestFlags {
  /** Leaves the loader alone. */
  noLoading?: boolean
  /** Sends no token, and the default headers unless the caller gives some. */
  noCheckAuth?: boolean
  /** Shows no message for a refusal of the service. */
  noToast?: boolean
  /** Takes a 401 for a failure like any other. */
  noAuth?: boolean
}

export type RequestOptions = Partial<Omit<HttpOptions, 'url'>>

const attempts = 5
const pauseAfterStatus = 500
const pauseAfterSilence = 800
const timeout = 10_000
const networkMessage = '网络异常请重试！'

/**
 * The one road to the school service. Adds the organisation and the major to every call, tries
 * again, and always resolves: callers look at the answer's `code`.
 */
export async function request<Data = unknown, Row = unknown>(
  path: string,
  options: RequestOptions = {},
  flags: RequestFlags = {},
): Promise<SchoolAnswer<Data, Row>> {
  const waited = await waitForRelease()
  if (!waited && !flags.noLoading) showLoadingCustom()
  return (await attempt(path, options, flags, 1)) as SchoolAnswer<Data, Row>
}

async function attempt(
  path: string,
  options: RequestOptions,
  flags: RequestFlags,
  number: number,
): Promise<SchoolAnswer> {
  const data = parametersOf(options.data)
  const again = async (pause: number) => {
    await new Promise((resolve) => setTimeout(resolve, pause))
    return attempt(path, options, flags, number + 1)
  }

  let answer: HttpAnswer<SchoolAnswer>
  try {
    answer = await httpRequest<SchoolAnswer>({
      timeout,
      ...options,
      url: getServerUrl() + path,
      header: headerOf(options.header, flags),
      data,
    })
  } catch {
    if (number < attempts) return again(pauseAfterSilence)
    useRootStore().setTimeoutShow(true)
    stopLoading(flags)
    return { code: 'fail', msg: networkMessage }
  }

  if (answer.statusCode === 200) return accepted(answer.data, flags, path, data)
  if (answer.statusCode === 401 && !flags.noAuth) {
    stopLoading(flags)
    if (mayAskForSignIn()) {
      useRootStore().clearUserInfo()
      useRootStore().setLoginModal()
    }
    return answer.data
  }
  if (number < attempts) return again(pauseAfterStatus)
  const msg = statusMessage(answer)
  stopLoading(flags)
  if (!getStorage('isAuthing')) toast(msg)
  return { code: 'fail', msg }
}

function accepted(
  body: SchoolAnswer & { access_token?: string },
  flags: RequestFlags,
  path: string,
  data: Record<string, unknown>,
) {
  stopLoading(flags)
  if (body?.code === 0 || body?.code === 200 || body?.access_token) return body
  if (body?.code === 406) {
    if (mayAskForSignIn()) useRootStore().setLoginModal()
    return body
  }
  if (!flags.noToast) toast(body?.msg || '接口异常')
  console.log(path + JSON.stringify(data, withoutSecrets))
  return body
}

/** The stored organisation and major win over the caller's. Only what has no value is left out. */
function parametersOf(data: Record<string, unknown> = {}) {
  const parameters = {
    ...data,
    orgDeptId: getStorage('orgDeptId'),
    specialtyId: getStorage('curMajorId'),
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
  if (!flags.noLoading) hideLoadingCustom()
}

const secret = /pwd|password|token|secret/i
const withoutSecrets = (name: string, value: unknown) => (secret.test(name) ? undefined : value)
