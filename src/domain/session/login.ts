import { toast } from '@/platform/feedback'
import { httpRequest } from '@/platform/http'
import { isOpen, type OpenPage } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import { withValues } from '@/request/school/travel'
import { noAnswer } from '@/request/outcome/failure'
import { getServerUrl } from '@/request/road/serverAddress'
import { useRootStore, type RootStore } from '@/store'
import { client, tokenPath, type TokenAnswer } from '@/store/api/token'
import type { Id } from '@/store/types'

interface Particulars {
  /** The branch of the account that was entered. After this sign-in, the phone belongs to it. */
  branch?: Id | null
  /** The page where the sign-in started. Closing that page cancels the sign-in. */
  page?: OpenPage
}

/**
 * Signs in. Resolves with the service's answer, or with undefined if the learner has cancelled.
 * Rejects with a `Failure` if no answer came.
 */
export async function login(
  grant: Record<string, unknown>,
  { branch = getStorage<Id>('childOrgId'), page }: Particulars = {},
): Promise<TokenAnswer | undefined> {
  const store = useRootStore()
  const { data: answer } = await httpRequest<TokenAnswer>({
    url: getServerUrl() + tokenPath,
    data: { ...client, ...withValues({ majorId: ownMajor(store), ...grant }) },
    header: { orgId: branch || getStorage<string>('orgDeptId') || '' },
  }).catch(() => {
    if (page && !isOpen(page)) return { data: undefined }
    throw noAnswer
  })
  if (page && !isOpen(page)) return undefined
  if (typeof answer !== 'object') throw noAnswer

  const saysNothing = !answer.access_token && !answer.msg && !answer.data
  if (answer.code === 500 || saysNothing) {
    toast(answer.msg || '登录失败')
    return answer
  }
  const openId = answer.openId ?? answer.data?.openId
  if (openId) setStorage('openId', openId)
  if (answer.access_token) store.setChildOrgId(branch || null)
  if (answer.org_dept_id && answer.org_dept_id != store.orgDeptId)
    void store.switchOrganisation(answer.org_dept_id, answer.access_token)
  return answer
}

/** The major for a new member. One that an earlier member left on this phone does not count. */
const ownMajor = ({ curMajorId, guestMajorId, formerMajorId }: RootStore) =>
  curMajorId == formerMajorId && curMajorId != guestMajorId ? undefined : curMajorId
