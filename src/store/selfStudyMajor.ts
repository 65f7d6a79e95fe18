import { quiet } from '@/request/school/calls'
import { asSubjects, zKGetMajorTree, zKGetZkSubject } from './api/selfStudy'
import { regionOf } from './favourites'
import { asSelfStudyMajor } from './learnersMajor'
import type { RootStore } from './actions/types'
import type { SubjectItem, ZkMajor } from './types'

/**
 * Makes a specialty the self-study major at once. Its region and its subjects are added when they
 * arrive, unless others have been chosen by then.
 */
export async function takeSelfStudyMajor(store: RootStore, major: ZkMajor) {
  const isWanted = () => store.zkMajorData.majorId == major.majorId
  const keep = (children: SubjectItem[]) =>
    store.setZkMajorData({ ...asSelfStudyMajor(major), children })

  const region = takeRegionOf(store, major, isWanted)
  keep((isWanted() && store.zkMajorData.children) || [])
  const { code, data } = await zKGetZkSubject({ regionCategoryId: major.majorId }, quiet)
  if (code === 200 && isWanted()) keep(asSubjects(data ?? []))
  await region
}

/** Makes the region of a major the learner's, unless they choose another one meanwhile. */
async function takeRegionOf(store: RootStore, major: ZkMajor, isWanted: () => boolean) {
  const regionId = regionOf(major)
  if (!regionId || (store.adress && store.adress.value == regionId)) return
  // Even without a network, its courses must not be ordered for another region.
  store.setAdress('')
  const { data } = await zKGetMajorTree({}, quiet)
  const region = data?.[0]?.children?.find(({ value }) => value == regionId)
  if (region && !store.adress && isWanted())
    store.setAdress({ label: region.label, value: region.value })
}
