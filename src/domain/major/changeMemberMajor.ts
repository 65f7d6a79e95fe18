import { updateMemberMajor } from '@/store/api/member'
import { useRootStore } from '@/store'
import { takeSelfStudyMajor } from '@/store/selfStudyMajor'
import type { Id, ZkMajor } from '@/store/types'

/**
 * Makes a major the current one, on the phone at once and then with the school. A self-study major
 * is current by the id of its specialty, while the school knows the member's by that of its region.
 */
export async function changeMemberMajor(major: ZkMajor & { value: Id }) {
  const store = useRootStore()
  store.setIsZk(Boolean(major.specialtyId))
  store.setCurMajorId(major.specialtyId || major.value)
  if (major.specialtyId) void takeSelfStudyMajor(store, major)
  else store.setZkMajorData({})

  const { userId } = store.userInfo
  if (userId) await updateMemberMajor({ userId, majorId: major.value })
}
