import { memberCall } from '@/request/school/calls'
import type { RequestFlags } from '@/request/school/request'
import { useRootStore } from '@/store'

interface Region {
  dictLabel: string
}

const getDictionary = memberCall<Region[]>('/api-pro/common/selectDictDataByType')

/** The regions that may have exams on days of their own. */
export const getExamRegions = (flags: RequestFlags) =>
  getDictionary({ dictType: 'sys_province_type' }, flags)

/** The learner's own region by its name in the list. The phone may know "湖南" as "湖南省". */
export function ownRegion(regions?: Region[] | null) {
  const own = (useRootStore().adress || undefined)?.label
  const isOwn = ({ dictLabel }: Region) =>
    own && (own.startsWith(dictLabel) || dictLabel.startsWith(own))
  return regions?.find(isOwn)?.dictLabel
}
