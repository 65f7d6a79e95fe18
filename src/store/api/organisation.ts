import { getServerUrl } from '@/request/serverAddress'
import { settlingCall } from '@/request/settlingCall'
import type { Id, MajorCategory, OrgInfo } from '../types'

export interface Organisation {
  orgDeptId?: Id | null
  childOrgId?: Id
  majors?: MajorCategory[] | null
  orgConfig?: OrgInfo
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
  if (statusCode >= 500 || statusCode === 429 || typeof body !== 'object') return undefined
  return (body.code === 200 && body.data) || false
}
