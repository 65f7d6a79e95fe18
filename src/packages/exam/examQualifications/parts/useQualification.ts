/*
 * Collects one answer for each condition of an exam project, sends them to be checked and opens
 * the result page. The project and the picks live apart and meet only in pickOf, which looks up a
 * picked id in the conditions now loaded. Changing the major clears both, and submit goes on only
 * when each condition has a pick that can still be found.
 */
import { ref, watch } from 'vue'
import { keepQualification, type QualificationResult } from '@/domain/exam/qualification'
import { toast } from '@/platform/feedback'
import { redirectTo, topPage, usePage } from '@/platform/pages'
import { memberCall, quiet, silent } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { oneAtATime } from '@/util/oneAtATime'

export interface Content {
  contentId: Id
  contentName: string
}

/**
 * The contentList holds the answers to choose from, and may be absent.
 */
export interface ProjectCondition {
  conditionId: Id
  conditionName: string
  type: Id
  contentList?: Content[] | null
}

interface ExamProject {
  projectId: Id
  conditions?: ProjectCondition[] | null
}

const getProject = memberCall<ExamProject>('/api-pro/exam/project/getProject')
const applyQuery = memberCall<QualificationResult>('/api-pro/exam/project/applyQuery', 'POST')

/** Leaves out answers without a name, because the learner could not choose them. */
const withNames = (condition: ProjectCondition): ProjectCondition => ({
  ...condition,
  conditionName: condition.conditionName ?? '',
  contentList: condition.contentList?.filter(({ contentName }) => contentName),
})

/** The conditions of the major's exam, the learner's answers, and the request that checks them. */
export function useQualification() {
  const store = useRootStore()
  const page = usePage()
  const { isBusy, alone } = oneAtATime()
  // A project without conditions counts as empty, as there would be nothing to answer.
  const query = loadable(() => getProject({}, silent), {
    read: ({ data }) => data && { ...data, conditions: data.conditions?.map(withNames) },
    isEmpty: (project) => !project?.conditions?.length,
  })

  /**
   * The chosen answers by condition. They are stored apart from the project, which reloads at every
   * show.
   */
  const picks = ref<Record<Id, Id>>({})
  // Searching the present list means that a pick which a reload has removed counts as unanswered,
  // so submit asks for it again.
  const pickOf = ({ conditionId, contentList }: ProjectCondition) =>
    contentList?.find(({ contentId }) => contentId == picks.value[conditionId])
  // A second pick for the same condition replaces the first.
  function pick({ conditionId }: ProjectCondition, { contentId }: Content) {
    picks.value[conditionId] = contentId
  }
  // The sync flush clears everything during the change itself, so code that runs right after it
  // cannot see or send picks made for the previous major.
  watch(
    () => store.curMajorId,
    () => {
      picks.value = {}
      query.clear()
    },
    { flush: 'sync' },
  )

  async function submit() {
    const { projectId, conditions } = query.content ?? {}
    if (!conditions?.length) return toast('请选择考试')
    // Names just the first unanswered condition, so the learner is led through them one at a time.
    const open = conditions.find((condition) => !pickOf(condition))
    if (open) return toast(`请选择${open.conditionName}`)

    const selects = conditions.map((condition) => {
      const { conditionId, conditionName, type: conditionType } = condition
      // Cannot be undefined here: the search above found no open condition, and nothing is awaited
      // in between.
      const { contentId, contentName } = pickOf(condition)!
      return { conditionId, conditionName, conditionType, contentId, contentName }
    })
    // Read before the request, so the result carries the major it was asked for even if the
    // learner changes it meanwhile.
    const majorName = store.curMajor.label
    const answer = await applyQuery({ projectId, selects }, quiet)
    // A result that arrives after the learner has left is neither kept nor shown.
    if (!isGood(answer) || !answer.data || topPage() !== page) return
    keepQualification({ ...answer.data, majorName })
    await redirectTo('/packages/exam/queryMatching/queryMatching')
  }

  return { query, pickOf, pick, isBusy, onSubmit: alone(submit) }
}
