/*
 * Lists the papers of one type page by page, along with the years that the learner can choose
 * from. Self-study subjects have their own service call, which identifies papers by region and
 * edition in place of major and subject. The filter is read anew for each request, and `narrowing`
 * gives the page a single text to compare when it has to tell whether the rows are out of date.
 */
import { reloadOn } from '@/components/list/reloadOn'
import { usePagedList } from '@/request/load/usePagedList'
import { awaitsRegion } from '@/domain/major/awaitsRegion'
import { openOnce, pagePath } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { rowsOf } from '@/request/load/rowsOf'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import type { ListFilter } from '../list/listFilter'
import type { OwnSubject } from '../list/ownSubject'
import { subjectVersionOf } from '../list/subjectVersion'

interface PaperListItem {
  id: Id
  name: string
  peopleNum?: number | null
  questionCount?: number | null
  /** 1 for the paper that the learner practised last. */
  isLast?: number | null
  /** The learner's latest attempt; `isEnd` is 1 once that is finished. */
  answerId?: Id | null
  isEnd?: number | null
}

const getPaperList = memberCall<unknown, PaperListItem>('/api-pro/exam/paper/getPaperList')
const getZkPaperList = memberCall<unknown, PaperListItem>('/api-pro/exam/paper/zk/getPaperList')
const getPaperYearList = memberCall<Id[]>('/api-pro/exam/paper/getPaperYearList')

export type PaperList = ReturnType<typeof paperList>

/** The papers of one type, and the years by which the learner can filter them. */
export function paperList(paperType: number, subject: OwnSubject, filter: ListFilter) {
  const store = useRootStore()
  // A function, so that a request sent after a change of major or subject uses the present values.
  const ofSubject = () => ({ specialtyId: store.curMajorId, subjectId: subject.id })
  const ofRegion = () => ({
    regionCategoryId: store.zkMajorData.majorId,
    subjectVersionId: subjectVersionOf(subject.id),
  })

  // The initial years give the learner something to choose from before the service has answered.
  const years = loadable(() => getPaperYearList({ ...ofSubject(), paperType }, silent), {
    initial: [2022, 2021, 2020],
    tells: false,
  })
  const list = usePagedList<PaperListItem>(
    async ({ num, size }) => {
      // Without a region there is nothing to ask by yet, so the list stays empty and no request is
      // sent.
      if (awaitsRegion()) return []
      const asked = { paperType, ...filter.asked, pageNum: num, pageSize: size }
      return rowsOf(
        store.isZk
          ? getZkPaperList({ ...ofRegion(), ...asked }, silent)
          : getPaperList({ ...ofSubject(), ...asked }, silent),
      )
    },
    { besides: [years] },
  )
  // A list that is still waiting is left alone, so finished practice does not trigger its first
  // load.
  reloadOn('practiceTaken', () => list.phase !== 'waiting' && list.refresh())

  return {
    list,
    years,
    /** What the rows depend on besides the major. */
    narrowing: () => [subject.id, filter.year, filter.type].join(),
    // The filter goes along in both forms: type 2 gives `isOriginal` 2 and `filterType` 1, and
    // type 0 gives 0 and an empty text.
    toDetail: ({ id }: PaperListItem) =>
      openOnce(
        pagePath('/packages/exam/examInfo/examInfo', {
          type: 0,
          id,
          isOriginal: filter.type,
          filterType: filter.filterType,
        }),
      ),
  }
}
