import { watch } from 'vue'
import { loadable } from '@/request/load/loadable'
import { silent } from '@/request/school/calls'
import type { RequestFlags } from '@/request/school/request'
import { useRootStore } from '@/store'
import { isSelfStudy } from '@/store/learnersMajor'
import type { Id } from '@/store/types'
import { within } from '@/util/within'
import { getExamRegions, ownRegion } from './examRegions'
import { examToShow, getTimeAxis, isAhead } from './timeAxis'

/** How long the exam of all regions waits for that of the learner's own, in milliseconds. */
const patience = 5000

interface Asked {
  /** Returns the region whose exam is wanted. */
  province?: () => string | undefined
  /** Returns another major than the current one. */
  majorId?: () => Id | null | undefined
  flags?: () => RequestFlags
}

/**
 * The next exam of a major. Without `province`, self-study learners get that of their own region.
 */
export function nextExam({
  province,
  majorId = () => useRootStore().curMajorId,
  flags = () => silent,
}: Asked = {}) {
  const store = useRootStore()
  const hasRegion = () =>
    !province && isSelfStudy(store.majorDicts, majorId()) && Boolean(store.adress)

  async function ask() {
    const asked = { majorId: majorId(), province: province?.() }
    const own = hasRegion() && (await within(patience, examsAhead(asked, flags())).catch(() => {}))
    return own || getTimeAxis(asked, flags())
  }

  const exam = loadable(ask, {
    read: ({ data }) => examToShow(data, majorId()),
    // A self-study major has another id in each region.
    about: () => [majorId(), province?.(), store.zkMajorData.majorId],
  })
  // After a sign-in, the region may arrive only after the exam has been asked for.
  const isAsked = () => exam.isLoading || !exam.isFirstLoad
  watch(hasRegion, (has) => has && isAsked() && exam.load({ tells: false }))
  return exam
}

/** The exams in the learner's region, if the school names one there that is still ahead. */
async function examsAhead(asked: { majorId?: Id | null }, flags: RequestFlags) {
  const examsIn = (province?: string) => getTimeAxis({ ...asked, province }, flags)
  const stored = (useRootStore().adress || undefined)?.label
  const [regions, likely] = await Promise.all([
    // The countdown is for guests too, whom the school may refuse the list.
    getExamRegions({ ...flags, noLogin: true }),
    // Most phones know the region by its name in the list. Waiting for the list would bring the
    // countdown after what shows below it.
    examsIn(stored),
  ])
  const province = ownRegion(regions.data)
  const exams = province === stored ? likely : province && (await examsIn(province))
  return exams && exams.data?.some(isAhead) ? exams : undefined
}
