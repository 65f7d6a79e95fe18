import type { HttpAnswer } from '@/platform/http'
import { asksForPatience, pauseAfterStatus } from '@/request/road/patience'
import { getServerUrl } from '@/request/road/serverAddress'
import { settlingCall } from '@/request/signIn/settlingCall'
import { pause } from '@/util/pause'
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
  const ask = () =>
    settlingCall<OrganisationAnswer>({
      url: `${getServerUrl()}/api-pro/school/org/${path}`,
      data: asked,
    })
  let answer = await ask()
  if (isOutOfOrder(answer)) answer = await pause(pauseAfterStatus).then(ask)
  if (isOutOfOrder(answer)) return undefined
  const { code, data } = answer.data
  if (code !== 200 || !data) return false
  return { ...data, ccPlay: await videoAccounts(data.orgConfig ?? {}) }
}

type OrganisationAnswer = { code?: number; data?: Organisation }

const isOutOfOrder = ({ statusCode, data }: HttpAnswer<OrganisationAnswer>) =>
  statusCode >= 500 || asksForPatience(statusCode) || data.code === undefined
