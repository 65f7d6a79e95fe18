import { guestCall, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

/** What the school tells of the next exam of a major, in one region or in all of them. */
export interface TimeAxis {
  year?: Id
  majorName?: string
  startTime?: string
  overTime?: string
  signUpTime?: string
  zkzTime?: string
  examTime?: string
  selectScoreTime?: string
  getCardTime?: string
  timeAxisItemList?: GuideItem[] | null
}

/** A chapter of the guide to an exam. */
export interface GuideItem {
  itemId: Id
  /** 0 for an item that stands on top. */
  parentId: Id
  name: string
  /** HTML. */
  details?: string | null
}

export const getTimeAxis = guestCall<TimeAxis[]>('/api-pro/school/org/getTimeAxis')

/** The next exam of the major in use; where `province` names a region, the one held there. */
export function nextExam(province: () => string | undefined = () => undefined) {
  const store = useRootStore()
  return loadable(() => getTimeAxis({ majorId: store.curMajorId, province: province() }, silent), {
    read: ({ data }) => data?.[0],
    about: () => [store.curMajorId, province()],
  })
}
