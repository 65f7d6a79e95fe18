import { config } from '@/config'
import { logger } from '@/util/logger'
import { host } from '../road/host'
import { travel, withValues } from './travel'
import type { RequestFlags, RequestOptions, SchoolAnswer } from './types'

const log = logger('request/school/mock')

/**
 * For development: stands in for `request` while the school service lacks a path. It asks the mock
 * service, and tells it neither who is signed in nor of which school.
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
  return travel({ path, log, compose, onSignInRefused }, flags) as Promise<SchoolAnswer<Data, Row>>
}

async function onSignInRefused(code: number) {
  if (code === 401) host.signOut()
  host.askForSignIn('school')
  return 'refused' as const
}
