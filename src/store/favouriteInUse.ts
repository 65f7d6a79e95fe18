import type { RootStore } from './actions/types'
import { awaitsRecord } from './storedSignIn'
import { tellMajor } from './tellSchool'

/**
 * The favourites also describe the self-study major in use, and know its present name. Older releases
 * have stored only its specialty, for which there are no courses. The favourite also names its region,
 * which the school has to know too.
 */
export function followFavourites(store: RootStore) {
  const { isZk, curMajorId, zkMajorData, favorMajors } = store
  if (!isZk || awaitsRecord(store)) return
  if (zkMajorData.majorId) {
    const same = favorMajors.find(({ majorId }) => majorId == zkMajorData.majorId)
    if (same) store.setZkMajorData({ ...zkMajorData, majorName: same.majorName, label: same.label })
    return
  }
  const own = favorMajors.find(({ specialtyId }) => specialtyId && specialtyId == curMajorId)
  if (!own) return
  store.setChosenMajor(own)
  tellMajor(store, own)
}
