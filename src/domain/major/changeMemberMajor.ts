import { useRootStore } from '@/store'
import { takeSelfStudyMajor } from '@/store/selfStudyMajor'
import { tellMajor } from '@/store/tellSchool'
import type { Id, ZkMajor } from '@/store/types'

/**
 * Makes a major the current one, on the phone at once and then with the school. A self-study major
 * is current by the id of its specialty, while the school knows the member's by that of its region.
 */
export function changeMemberMajor(major: ZkMajor & { value: Id }) {
  const store = useRootStore()
  store.setChosenMajor(major)
  if (major.specialtyId) void takeSelfStudyMajor(store, major)
  tellMajor(store, major)
}
