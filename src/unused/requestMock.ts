// Agreed for this client, and unused: no build contains it.
import { config } from '@/config'
import { logger } from '@/util/logger'
import { failureOf } from '@/request/outcome/failure'
import { host } from '@/request/road/host'
import { travel, withValues, type Send } from '@/request/school/travel'
import type { RequestFlags, RequestOptions, SchoolAnswer } from '@/request/school/types'
import { hasEnded } from '@/request/signIn/asMember'

const log = logger('unused/requestMock')

/**
 * Replaces `request` during development, while the school service lacks a path. It calls the mock
 * service, without the member and the school.
 */
export async function requestMock<Data = unknown, Row = unknown>(
  path: string,
  options: RequestOptions = {},
  flags: RequestFlags = {},
) {
  if (!config.mockUrl) return { code: 'fail', msg: 'VITE_MOCK_URL is not set' }
  const compose = () => ({
    header: { 'content-type': 'application/x-www-form-urlencoded' },
    ...options,
    url: config.mockUrl + path,
    data: withValues(options.data),
  })
  return travel({ path, method: options.method, log, compose, send }, flags) as Promise<
    SchoolAnswer<Data, Row>
  >
}

async function send(attempt: Parameters<Send>[0]) {
  const answer = await attempt()
  if (!answer || !hasEnded(answer)) return answer
  host.signOut()
  host.askForSignIn()
  throw failureOf({ code: 401 })
}
