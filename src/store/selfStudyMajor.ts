import { quiet } from '@/request/school/calls'
import { asSubjects, zKGetZkSubject } from './api/selfStudy'
import { asSelfStudyMajor } from './learnersMajor'
import type { RootStore } from './actions/types'
import type { SubjectItem, ZkMajor } from './types'

/**
 * Makes a specialty the self-study major at once. Its subjects are added when they arrive, unless
 * another major has been chosen by then.
 */
export async function takeSelfStudyMajor(store: RootStore, major: ZkMajor) {
  const isWanted = () => store.zkMajorData.majorId == major.majorId
  const keep = (children: SubjectItem[]) =>
    store.setZkMajorData({ ...asSelfStudyMajor(major), children })

  keep((isWanted() && store.zkMajorData.children) || [])
  const { code, data } = await zKGetZkSubject({ regionCategoryId: major.majorId }, quiet)
  if (code === 200 && isWanted()) keep(asSubjects(data ?? []))
}
