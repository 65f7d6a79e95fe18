import { toast } from '@/platform/feedback'
import { httpRequest } from '@/platform/http'
import { getStorage, setStorage } from '@/platform/storage'
import { withValues } from '@/request/school/travel'
import { noAnswer } from '@/request/outcome/failure'
import { getServerUrl } from '@/request/road/serverAddress'
import { useRootStore } from '@/store'
import { client, tokenPath, type TokenAnswer } from '@/store/api/token'

/** Signs in. Resolves with the service's answer; rejects with a `Failure` when none came. */
export async function login(grant: Record<string, unknown>): Promise<TokenAnswer> {
  const { data: answer } = await httpRequest<TokenAnswer>({
    url: getServerUrl() + tokenPath,
    data: { ...client, majorId: getStorage('curMajorId'), ...withValues(grant) },
    header: { orgId: getStorage<string>('childOrgId') || getStorage<string>('orgDeptId') || '' },
  }).catch(() => {
    throw noAnswer
  })
  if (typeof answer !== 'object') throw noAnswer

  const saysNothing = !answer.access_token && !answer.msg && !answer.data
  if (answer.code === 500 || saysNothing) {
    toast(answer.msg || '登录失败')
    return answer
  }
  const openId = answer.openId ?? answer.data?.openId
  if (openId) setStorage('openId', openId)
  const store = useRootStore()
  if (answer.org_dept_id && answer.org_dept_id != store.orgDeptId)
    void store.switchOrganisation(answer.org_dept_id)
  return answer
}
