import { httpRequest, type HttpAnswer, type HttpOptions } from '@/platform/http'
import { failureOf, isGood, networkMessage } from '../outcome/failure'
import { isOwnWord } from '../road/ownWord'
import { getServerUrl } from '../road/serverAddress'
import { asMember } from '../signIn/asMember'
import { bearer } from '../signIn/presentMember'
import type { SchoolAnswer } from './types'

type Options = Omit<HttpOptions, 'url'>

/**
 * A single request to the school service that adds and shows nothing. It always resolves, and never
 * with the page of a gateway or a hotel's network.
 */
export const directCall = <Data>(path: string, options: Options) =>
  send<Data>(path, options).then(heard)

/** The same in the member's name. If their sign-in has ended for good, the answer's code is 401. */
export const directMemberCall = <Data>(path: string, options: Options) =>
  asMember(() => send<Data>(path, { ...options, header: { ...options.header, ...bearer() } })).then(
    heard,
    refused,
  )

const send = <Data>(path: string, options: Options) =>
  httpRequest<SchoolAnswer<Data>>({ ...options, url: getServerUrl() + path }).catch(() => undefined)

function heard<Data>(answer?: HttpAnswer<SchoolAnswer<Data>>): SchoolAnswer<Data> {
  // As in `request`, an answer with a bad status is never a good one.
  const isHeard = answer && isOwnWord(answer) && (answer.statusCode === 200 || !isGood(answer.data))
  if (isHeard) return answer.data
  return { code: 'fail', msg: networkMessage, statusCode: answer?.statusCode, isOffline: true }
}

function refused(cause: unknown) {
  const { kind, reason: msg, isUnheard } = failureOf(cause)
  return kind === 'offline' ? heard<never>() : { code: 401, msg, isUnheard }
}
