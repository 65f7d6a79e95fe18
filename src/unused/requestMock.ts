// Agreed for this client, and unused: no build contains it.
import { config } from '@/config'
import { logger } from '@/util/logger'
import { host } from '@/request/road/host'
import { travel, withValues } from '@/request/school/travel'
import type { RequestFlags, RequestOptions, SchoolAnswer } from '@/request/school/types'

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
  return travel({ path, log, isLeft: () => false, compose, onSignInRefused }, flags) as Promise<
    SchoolAnswer<Data, Row>
  >
}

async function onSignInRefused(code: number) {
  if (code === 401) host.signOut()
  host.askForSignIn()
  return 'refused' as const
}
