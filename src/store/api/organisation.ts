import { asksForPatience } from '@/request/road/patience'
import { getServerUrl } from '@/request/road/serverAddress'
import { settlingCall } from '@/request/signIn/settlingCall'
import type { CCPlay, Id, MajorCategory, OrgInfo } from '../types'
import { videoAccounts } from './videoAccounts'

export interface Organisation {
  orgDeptId?: Id | null
  childOrgId?: Id
  majors?: MajorCategory[] | null
  orgConfig?: OrgInfo
  /** Deciphered from the configuration. */
  ccPlay?: CCPlay
  zjAllYears?: (string | number)[] | null
}

/**
 * The school that is asked for, by its id or its name. False when the service knows none, nothing
 * when it is out of order; rejects when it does not answer.
 */
export async function findOrganisation(asked: Record<string, unknown>) {
  const path = 'orgName' in asked ? 'getOrgInfoByName' : 'getOrgInfo'
  const { statusCode, data: body } = await settlingCall<{ code?: number; data?: Organisation }>({
    url: `${getServerUrl()}/api-pro/school/org/${path}`,
    data: asked,
  })
  if (statusCode >= 500 || asksForPatience(statusCode) || body.code === undefined) return undefined
  if (body.code !== 200 || !body.data) return false
  return { ...body.data, ccPlay: await videoAccounts(body.data.orgConfig ?? {}) }
}
