import { quiet } from '@/request/school/calls'
import { asSubjects, zKGetMajorTree, zKGetZkSubject } from './api/selfStudy'
import { regionOf, selfStudyIn } from './favourites'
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

  const region = takeRegionOf(store, major)
  keep((isWanted() && store.zkMajorData.children) || [])
  const { code, data } = await zKGetZkSubject({ regionCategoryId: major.majorId }, quiet)
  if (code === 200 && isWanted()) keep(asSubjects(data ?? []))
  await region
}

/** Makes the region of a major the learner's, unless they choose another one meanwhile. */
async function takeRegionOf(store: RootStore, major: ZkMajor) {
  const { adress, uid } = store
  const regionId = regionOf(major)
  if (!regionId || (adress && adress.value == regionId)) return
  const { data } = await zKGetMajorTree({}, quiet)
  const region = data?.[0]?.children?.find(({ value }) => value == regionId)
  if (region && adress === store.adress && uid === store.uid)
    store.setAdress({ label: region.label, value: region.value })
}

/**
 * For a vocational learner who also takes a self-study exam. The phone may have no region yet, or
 * that of somebody else.
 */
export async function takeRegionOfFavourites(store: RootStore) {
  const majors = selfStudyIn(store.favorMajors)
  const { adress } = store
  if (!majors[0] || (adress && majors.some((major) => regionOf(major) == adress.value))) return
  store.setAdress('')
  await takeRegionOf(store, majors[0])
}
