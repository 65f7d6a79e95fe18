import type { RootStore } from './actions/types'
import { awaitsRecord } from './storedSignIn'
import { sendMajor } from './memberChoices'

/*
 * The self-study major in use is usually among the favourites, which say more about it than the phone
 * may know.
 */

/**
 * Older releases have stored only the specialty, for which there are no courses. The favourite also
 * names its region, and the school has to know that too.
 */
export function regainRegion(store: RootStore) {
  const { isZk, curMajorId, zkMajorData, favorMajors } = store
  if (!isZk || zkMajorData.majorId || awaitsRecord(store)) return
  const own = favorMajors.find(({ specialtyId }) => specialtyId && specialtyId == curMajorId)
  if (!own) return
  store.setChosenMajor(own)
  sendMajor(store, own)
}

/** The school may have renamed the major. */
export function takeNewName({ zkMajorData, favorMajors, setZkMajorData }: RootStore) {
  const { majorId } = zkMajorData
  const same = majorId && favorMajors.find((major) => major.majorId == majorId)
  if (same) setZkMajorData({ ...zkMajorData, majorName: same.majorName, label: same.label })
}
