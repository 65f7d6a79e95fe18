import { reactive, watch } from 'vue'
import { lacksSubject } from '@/domain/major/lacksSubject'
import { navigateTo, onChoice, onPageReady, pagePath, usePage, type Query } from '@/platform/pages'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { given } from '@/util/given'

export type OwnSubject = ReturnType<typeof ownSubject>

const subjectPage = '/packages/course/views/majors/selectSubject/selectSubject'

/**
 * Keeps an id as it is, because it may contain letters or be too long for an exact number. 0 stands
 * for all subjects.
 */
const idIn = (sent: unknown): Id | null => (sent == 0 ? null : (given(String(sent)) ?? null))

/**
 * The subject that one list of the question bank is filtered by, which is independent of the app's.
 * A list that needs a subject takes it from its address or asks for one. The others start with all
 * subjects.
 */
export function ownSubject({ isNeeded = (): boolean => false } = {}) {
  const store = useRootStore()
  const query: Query = isNeeded() ? usePage().query : {}
  const { curSubjectId, curSubjectName } = query
  /** The name while there is no subject. The list then shows all of them, or waits for one. */
  const noSubject = () => (isNeeded() ? '' : '全部')

  const subject = reactive({
    /** Null for all subjects, or while none is chosen. */
    id: idIn(curSubjectId),
    name: given(curSubjectName) ?? noSubject(),

    clear() {
      subject.id = null
      subject.name = noSubject()
    },
    /** Opens the subject page, which offers "全部" if no subject is needed. */
    choose: (): Promise<unknown> =>
      navigateTo(
        pagePath(subjectPage, {
          curSubjectId: subject.id ?? 'null',
          curSubjectName: subject.name || 'null',
          isShow: isNeeded() ? undefined : 1,
        }),
      ),
  })

  watch(
    () => lacksSubject(subject.id),
    (isGone) => isGone && subject.clear(),
    { immediate: true },
  )

  onPageReady(() => isNeeded() && !subject.id && navigateTo(subjectPage))
  onChoice('selectSub', ({ label = '', value }) => {
    subject.id = idIn(value)
    subject.name = label
  })
  // The learner can also change the major on the subject page, and the new one does not have this
  // subject.
  watch(
    () => store.curMajorId,
    (major, former) => former && major != former && subject.clear(),
  )
  return subject
}
