import { guestCall, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import type { RequestFlags } from '@/request/school/request'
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

interface Asked {
  /** Names a region: the exam that is held there. */
  province?: () => string | undefined
  /** In place of the major in use. */
  majorId?: () => Id | null | undefined
  flags?: () => RequestFlags
}

/** The next exam of a major. */
export function nextExam({
  province = () => undefined,
  majorId = () => useRootStore().curMajorId,
  flags = () => silent,
}: Asked = {}) {
  return loadable(() => getTimeAxis({ majorId: majorId(), province: province() }, flags()), {
    read: ({ data }) => data?.[0],
    about: () => [majorId(), province()],
  })
}
