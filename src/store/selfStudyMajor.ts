import { watch, type Ref } from 'vue'
import { quiet } from '@/request/school/calls'
import type { RequestFlags } from '@/request/school/request'
import { asSubjects, zKGetMajorTree, zKGetZkSubject } from './api/selfStudy'
import { regionOf } from './favourites'
import type { RootStore } from './actions/types'
import type { ZkMajor } from './types'

/**
 * The region and the subjects of a self-study major come separately. This loads them whenever another
 * one comes into use, whether the learner has chosen it or their record names it.
 */
export const followSelfStudyMajor = (inUse: Ref<ZkMajor>, store: () => RootStore) =>
  watch(
    () => inUse.value.majorId,
    () => {
      const { adress, zkMajorData } = store()
      const regionId = regionOf(zkMajorData)
      // Even without a network, its courses must not be ordered for another region.
      if (regionId && adress && adress.value != regionId) store().setAdress('')
      void completeSelfStudyMajor(store())
    },
  )

/**
 * Loads the subjects of the self-study major in use, and its region if the learner has none. Neither
 * counts if another major has been chosen by then.
 */
export async function completeSelfStudyMajor(store: RootStore, flags: RequestFlags = quiet) {
  const { majorId } = store.zkMajorData
  const isWanted = () => store.zkMajorData.majorId == majorId
  if (!majorId) return
  const region = store.adress ? undefined : takeRegion(store, isWanted, flags)
  const { code, data } = await zKGetZkSubject({ regionCategoryId: majorId }, flags)
  if (code === 200 && isWanted())
    store.setZkMajorData({ ...store.zkMajorData, children: asSubjects(data ?? []) })
  await region
}

async function takeRegion(store: RootStore, isWanted: () => boolean, flags: RequestFlags) {
  const { data } = await zKGetMajorTree({}, flags)
  const regionId = regionOf(store.zkMajorData)
  const region = data?.[0]?.children?.find(({ value }) => value == regionId)
  if (region && !store.adress && isWanted())
    store.setAdress({ label: region.label, value: region.value })
}
