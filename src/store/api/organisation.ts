import type { HttpAnswer } from '@/platform/http'
import { mayPass } from '@/request/road/patience'
import { getServerUrl } from '@/request/road/serverAddress'
import { settlingCall } from '@/request/road/settlingCall'
import type { CCPlay, Id, MajorCategory, OrgInfo } from '../types'
import { videoAccounts } from './videoAccounts'

export interface Organisation {
  orgDeptId?: Id | null
  childOrgId?: Id | null
  majors?: MajorCategory[] | null
  orgConfig?: OrgInfo
  /** Decrypted from the configuration. */
  ccPlay?: CCPlay
  zjAllYears?: (string | number)[] | null
}

/**
 * Finds a school by its id or its name. Returns false if the service knows none, and undefined if
 * it is out of order. Rejects if it does not answer.
 */
export async function findOrganisation(asked: Record<string, unknown>) {
  const path = 'orgName' in asked ? 'getOrgInfoByName' : 'getOrgInfo'
  const answer = await settlingCall<OrganisationAnswer>({
    url: `${getServerUrl()}/api-pro/school/org/${path}`,
    data: asked,
  })
  if (isOutOfOrder(answer)) return undefined
  const { code, data } = answer.data
  if (code !== 200 || !data) return false
  return { ...data, ccPlay: await videoAccounts(data.orgConfig ?? {}) }
}

type OrganisationAnswer = { code?: number; data?: Organisation }

const isOutOfOrder = ({ statusCode, data }: HttpAnswer<OrganisationAnswer>) =>
  mayPass(statusCode) || data.code === undefined
