import { toast } from '@/platform/feedback'
import { httpRequest, type HttpAnswer, type HttpOptions } from '@/platform/http'
import { getStorage } from '@/platform/storage'
import type { Logger } from '@/util/logger'
import { pause } from '@/util/pause'
import { followsSilence, isHeld, waitForRelease } from '../signIn/authWait'
import { networkMessage } from '../outcome/failure'
import { host } from '../road/host'
import { isOwnWord, isRecord } from '../road/ownWord'
import {
  lastChance,
  makingTime,
  pauseAfterSilence,
  pauseAfterStatus,
  timeout,
} from '../road/patience'
import type { RequestFlags, SchoolAnswer } from './types'
import { withoutSecrets } from '../road/withoutSecrets'

/** What differs between the services that answer as the school's does. */
interface Call {
  path: string
  log: Logger
  /** Somebody else than its caller is signed in by now: it must not go out. */
  isLeft(): boolean
  /** Asked at every try: the sign-in or the organisation may have changed meanwhile. */
  compose(): HttpOptions
  /** Deals with an HTTP 401 or a body's 406, and says what becomes of the call. */
  onSignInRefused(code: 401 | 406): Promise<'again' | 'unanswered' | 'refused' | 'left'>
}

const attempts = 5

/** Waits its turn, shows the loader, tries again, tells of a failure, and always resolves. */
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
  for (let attempt = 1; ; attempt++) {
    if (call.isLeft()) return { code: 401 }
    const sent = call.compose()
    const isLastChance = wasSilent && !flags.once && !flags.isLongWork && isQuestion(sent)
    const answer = await httpRequest<SchoolAnswer>({
      timeout: isLastChance ? lastChance : flags.isLongWork ? makingTime : timeout,
      keepalive: flags.keepalive,
      ...sent,
    }).catch(() => undefined)

    // Nothing that the last member has begun goes on in the name of the next. It may be done, though.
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
    if (flags.once || attempt >= attempts || (isLastChance && !answer)) return giveUp(flags, answer)
    await pause(answer ? pauseAfterStatus : pauseAfterSilence)
  }
}

const isQuestion = ({ method = 'get' }: HttpOptions) => /^get$/i.test(method)

function signInRefusal({ statusCode, data }: HttpAnswer<SchoolAnswer>, { noAuth }: RequestFlags) {
  if (statusCode === 401 && !noAuth) return 401
  return statusCode === 200 && data.code === 406 ? 406 : undefined
}

const reportsFailure = (body: SchoolAnswer & { access_token?: string }) =>
  body.code !== 0 && body.code !== 200 && !body.access_token

function giveUp(flags: RequestFlags, answer?: HttpAnswer): SchoolAnswer {
  // What comes with a good status and is no record was not sent by a service.
  const isOffline = !answer || answer.statusCode < 300
  const msg = isOffline ? networkMessage : statusMessage(answer)
  if (!flags.noToast && !getStorage('isAuthing')) toast(msg)
  // HTTP 400 is a no, whoever says it.
  const isUnheard = isOffline || !(answer.statusCode === 400 || isOwnWord(answer))
  return { code: 'fail', msg, statusCode: answer?.statusCode, isUnheard, isOffline }
}

const statusMessage = ({ statusCode, errMsg }: HttpAnswer) =>
  statusCode >= 500 ? `服务器内部错误：${statusCode}|${errMsg}` : `请求状态码：${statusCode}`

/** Only what has no value is left out: an empty text is sent. */
export const withValues = (data: Record<string, unknown> = {}) =>
  Object.fromEntries(
    Object.entries(data).filter(([, value]) => value !== null && value !== undefined),
  )
