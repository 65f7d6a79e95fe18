import { useRootStore } from '@/store'
import { sendMajor } from '@/store/memberChoices'
import type { Id, ZkMajor } from '@/store/types'

/**
 * Makes a major the current one, first on the phone and then at the school. For a self-study major,
 * the phone uses the id of the specialty, but the school uses the id of the major in its region.
 */
export function changeMemberMajor(major: ZkMajor & { value: Id }) {
  const store = useRootStore()
  store.setChosenMajor(major)
  sendMajor(store, major)
}
