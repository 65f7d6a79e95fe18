/*
 * Signs a demo member in by plain requests, without a page, and puts the answers together as
 * stored session data. The token comes first, since the requests for the member and the favourite
 * majors carry it. `majorOf` then turns the member's major into fields that are spread into the
 * result.
 */
import { demoPassword, memberNamed } from '../../demo/data/members'
import {
  majorTree,
  specialtyWithId,
  versionOf,
  type RegionalSpecialty,
} from '../../demo/data/selfStudy'

/** The storage of a phone on which this member has signed in before. */
export async function rememberedSession(
  address: string,
  headers: Record<string, string>,
  account: string,
) {
  const orgDeptId = memberNamed(account)?.orgDeptId
  const ask = async (path: string, authorization = '') => {
    const own = { orgId: String(orgDeptId), authorization }
    const answer = await fetch(address + path, { headers: { ...headers, ...own } })
    return answer.json()
  }
  const grant = new URLSearchParams({
    client_id: 'tavmo_app',
    grant_type: 'password',
    userName: account,
    password: demoPassword,
  })
  const granted = await ask(`/auth/oauth/token?${grant}`)
  // `ask` does not look at the HTTP status, so a refusal shows only by the missing token.
  if (!granted.access_token) throw new Error(`${account} cannot sign in: ${granted.msg}`)
  const { access_token: token, refresh_token, expires_in } = granted
  const { data: userInfo } = await ask('/api-shop/front/user', `Bearer ${token}`)
  const favourites = `/api-pro/school/member/major/list?orgDeptId=${orgDeptId}`
  const { data: majors } = await ask(favourites, `Bearer ${token}`)
  const major = majorOf(userInfo)
  // `expires_in` counts seconds and the clock milliseconds: 7200 gives a refresh expiry 3600 *
  // 1000 ms from now.
  return {
    lockOrgId: orgDeptId,
    orgDeptId,
    token,
    refresh_token,
    expires_in,
    refresh_token_expires_in: Date.now() + (expires_in - 3600) * 1000,
    userInfo: { ...userInfo, majorId: major.curMajorId },
    ...major,
    favorMajors: majors.map((major: { majorId: number; majorName: string }) => ({
      ...major,
      value: major.majorId,
      label: major.majorName,
    })),
  }
}

/** The app stores a self-study major with its subjects and its region. */
function majorOf(member: { majorId: number | null; majorObject?: RegionalSpecialty }) {
  const { majorObject: major } = member
  // Without a self-study major only the ID is kept, which may be null.
  if (!major) return { curMajorId: member.majorId }
  // The commas on both sides keep region 12 from matching an ancestor 112.
  const region = majorTree[0]!.children.find(({ value }) => major.ancestors.includes(`,${value},`))!
  const children = specialtyWithId(major.specialtyId)!.children.map((subject) => ({
    ...subject,
    subjectId: subject.value,
    subjectVersionId: versionOf(subject.value),
  }))
  return {
    curMajorId: major.specialtyId,
    isZk: true,
    zkMajorData: { ...major, value: major.majorId, label: major.majorName, children },
    adress: { label: region.label, value: region.value },
  }
}
