import { toast } from '@/platform/feedback'
import { httpRequest, type HttpAnswer, type HttpOptions } from '@/platform/http'
import { getStorage } from '@/platform/storage'
import type { Logger } from '@/util/logger'
import { pause } from '@/util/pause'
import { followsSilence, isHeld, waitForRelease } from '../road/hold'
import { networkMessage } from '../outcome/failure'
import { host } from '../road/host'
import { isOwnWord, isRecord } from '../road/ownWord'
import {
  isOutage,
  lastChance,
  makingTime,
  pauseAfterPlea,
  pauseAfterSilence,
  pauseAfterStatus,
  timeout,
} from '../road/patience'
import type { RequestFlags, SchoolAnswer } from './types'
import { withoutSecrets } from '../road/withoutSecrets'

/** What differs between the services that answer like the school's. */
interface Call {
  path: string
  log: Logger
  /** True when another member has signed in since: the request must not be sent then. */
  isLeft(): boolean
  /** Called for every attempt, because the sign-in or the organisation may have changed. */
  compose(): HttpOptions
  /** Handles HTTP 401 or code 406, and decides what to do with the request. */
  onSignInRefused(code: 401 | 406): Promise<'again' | 'unanswered' | 'refused' | 'left'>
}

const attempts = 5

/** Waits for its turn, shows the loader, retries, reports a failure, and always resolves. */
export async function travel(call: Call, flags: RequestFlags): Promise<SchoolAnswer> {
  const hideLoader = isHeld() || flags.noLoading ? undefined : host.showLoader()
  if (isHeld()) await waitForRelease()
  try {
    return await callUntilAnswered(call, flags, followsSilence())
  } finally {
    hideLoader?.()
  }
}

async function callUntilAnswered(call: Call, flags: RequestFlags, wasSilent: boolean) {
  let hasWaited = false
  for (let attempt = 1; ; attempt++) {
    if (call.isLeft()) return { code: 401 }
    const sent = call.compose()
    const isLastChance = wasSilent && !flags.once && !flags.isLongWork && isQuestion(sent)
    const answer = await httpRequest<SchoolAnswer>({
      timeout: isLastChance ? lastChance : flags.isLongWork ? makingTime : timeout,
      keepalive: flags.keepalive,
      ...sent,
    }).catch(() => undefined)

    // A request of the last member must not continue in the name of the next. It may have taken
    // effect, though.
    if (!flags.isOwed && call.isLeft()) return { code: 401, isUnheard: true }
    const refusal = answer && signInRefusal(answer, flags)
    if (refusal) {
      const next = await call.onSignInRefused(refusal)
      if (next === 'again') continue
      if (next === 'unanswered') return giveUp(flags)
      return typeof answer.data === 'object' ? answer.data : { code: refusal }
    }
    if (answer?.statusCode === 200 && isRecord(answer.data)) {
      if (reportsFailure(answer.data)) {
        if (!flags.noToast) toast(answer.data.msg || '接口异常')
        call.log.log(call.path + JSON.stringify(sent.data, withoutSecrets))
      }
      return isOwnWord(answer) ? answer.data : { ...answer.data, isUnheard: true }
    }
    const isLast =
      flags.once || attempt >= attempts || (answer ? answer.asksToWait && hasWaited : isLastChance)
    if (isLast) return giveUp(flags, answer)
    hasWaited ||= answer?.asksToWait ?? false
    await pause(pauseAfter(answer))
  }
}

const pauseAfter = (answer?: HttpAnswer) =>
  answer?.asksToWait ? pauseAfterPlea() : answer ? pauseAfterStatus : pauseAfterSilence

const isQuestion = ({ method = 'get' }: HttpOptions) => /^get$/i.test(method)

function signInRefusal({ statusCode, data }: HttpAnswer<SchoolAnswer>, { noAuth }: RequestFlags) {
  if (statusCode === 401 && !noAuth) return 401
  return statusCode === 200 && data.code === 406 ? 406 : undefined
}

const reportsFailure = (body: SchoolAnswer & { access_token?: string }) =>
  body.code !== 0 && body.code !== 200 && !body.access_token

function giveUp(flags: RequestFlags, answer?: HttpAnswer): SchoolAnswer {
  // A good status with something other than a record does not come from a service. What is owed
  // waits for a service that is down as for one that is silent.
  const isOffline =
    !answer || answer.statusCode < 300 || (flags.isOwed && isOutage(answer.statusCode))
  const msg = isOffline ? networkMessage : statusMessage(answer)
  if (!flags.noToast && !getStorage('isAuthing')) toast(msg)
  // HTTP 400 is a refusal, whoever sends it.
  const isUnheard = isOffline || !(answer.statusCode === 400 || isOwnWord(answer))
  return { code: 'fail', msg, statusCode: answer?.statusCode, isUnheard, isOffline }
}

const statusMessage = ({ statusCode, errMsg }: HttpAnswer) =>
  statusCode >= 500 ? `服务器内部错误：${statusCode}|${errMsg}` : `请求状态码：${statusCode}`

/** Leaves out undefined and null only: an empty text is sent. */
export const withValues = (data: Record<string, unknown> = {}) =>
  Object.fromEntries(
    Object.entries(data).filter(([, value]) => value !== null && value !== undefined),
  )
