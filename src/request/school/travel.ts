import { toast } from '@/platform/feedback'
import { httpRequest, type HttpAnswer, type HttpOptions } from '@/platform/http'
import { getStorage } from '@/platform/storage'
import type { Logger } from '@/util/logger'
import { pause } from '@/util/pause'
import { followsSilence, isHeld, waitForRelease } from '../road/hold'
import { failureOf, networkMessage } from '../outcome/failure'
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

type Attempt = () => Promise<HttpAnswer<SchoolAnswer> | undefined>
/** Makes an attempt, perhaps twice. Rejects with a `Failure` if the sign-in has ended. */
export type Send = (attempt: Attempt) => ReturnType<Attempt>

/** What differs between the services that answer like the school's. */
interface Call {
  path: string
  method?: string
  log: Logger
  /** Called for every attempt, because the sign-in or the organisation may have changed. */
  compose(): HttpOptions
  send: Send
}

const attempts = 5

/** Waits for its turn, shows the loader, retries, reports a failure, and always resolves. */
export async function travel(call: Call, flags: RequestFlags): Promise<SchoolAnswer> {
  const hideLoader = isHeld() || flags.noLoading ? undefined : host.showLoader()
  if (isHeld()) await waitForRelease()
  const isHurried =
    followsSilence() && !flags.once && !flags.isLongWork && /^get$/i.test(call.method ?? 'get')
  try {
    return await callUntilAnswered(call, flags, isHurried)
  } finally {
    hideLoader?.()
  }
}

async function callUntilAnswered(call: Call, flags: RequestFlags, isHurried: boolean) {
  const { path, log, compose, send } = call
  const patience = isHurried ? lastChance : flags.isLongWork ? makingTime : timeout
  const ask = () =>
    httpRequest<SchoolAnswer>({
      timeout: patience,
      keepalive: flags.keepalive,
      ...compose(),
    }).catch(() => undefined)

  let hasWaited = false
  for (let attempt = 1; ; attempt++) {
    let answer: HttpAnswer<SchoolAnswer> | undefined
    try {
      answer = await send(ask)
    } catch (cause) {
      const { kind, code = 401, reason: msg, isUnheard } = failureOf(cause)
      return kind === 'offline' ? giveUp(flags) : { code, msg, isUnheard }
    }
    if (answer?.statusCode === 200 && isRecord(answer.data)) {
      if (reportsFailure(answer.data)) {
        if (!flags.noToast) toast(answer.data.msg || '接口异常')
        log.log(path + JSON.stringify(compose().data, withoutSecrets))
      }
      return isOwnWord(answer) ? answer.data : { ...answer.data, isUnheard: true }
    }
    const isLast =
      flags.once || attempt >= attempts || (answer ? answer.asksToWait && hasWaited : isHurried)
    if (isLast) return giveUp(flags, answer)
    hasWaited ||= answer?.asksToWait ?? false
    await pause(pauseAfter(answer))
  }
}

const pauseAfter = (answer?: HttpAnswer) =>
  answer?.asksToWait ? pauseAfterPlea() : answer ? pauseAfterStatus : pauseAfterSilence

const reportsFailure = (body: SchoolAnswer & { access_token?: string }) =>
  body.code !== 0 && body.code !== 200 && !body.access_token

function giveUp(flags: RequestFlags, answer?: HttpAnswer): SchoolAnswer {
  // A good status with something other than a record does not come from a service. What is owed
  // waits for a service that is down as for one that is silent.
  const isOffline =
    !answer || answer.statusCode < 300 || (flags.isOwed && isOutage(answer.statusCode))
  const msg = isOffline ? networkMessage : statusMessage(answer)
  // Nothing in the app sets "isAuthing" to true, but a shell may.
  if (!flags.noToast && !getStorage('isAuthing')) toast(msg)
  // HTTP 400 is a refusal, whoever sends it.
  const isUnheard = isOffline || !(answer.statusCode === 400 || isOwnWord(answer))
  const { statusCode, asksToWait } = answer ?? {}
  return { code: 'fail', msg, statusCode, asksToWait, isUnheard, isOffline }
}

const statusMessage = ({ statusCode, errMsg }: HttpAnswer) =>
  statusCode >= 500 ? `服务器内部错误：${statusCode}|${errMsg}` : `请求状态码：${statusCode}`

/** Leaves out undefined and null only: an empty text is sent. */
export const withValues = (data: Record<string, unknown> = {}) =>
  Object.fromEntries(
    Object.entries(data).filter(([, value]) => value !== null && value !== undefined),
  )
