import { reactive, watch } from 'vue'
import { navigateTo, onChoice, onPageReady, pagePath, usePage, type Query } from '@/platform/pages'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { given } from '@/util/given'

export type OwnSubject = ReturnType<typeof ownSubject>

const subjectPage = '/packages/course/views/majors/selectSubject/selectSubject'

/** As it came: an id may be longer than a number can be exact, or have letters. 0 stands for all. */
const idIn = (sent: unknown): Id | null => (sent == 0 ? null : (given(String(sent)) ?? null))

/**
 * The subject that one list of the question bank is narrowed to, apart from that of the app. A list
 * that cannot do without one takes it from its address, or asks for one; the others begin with all.
 */
export function ownSubject({ isNeeded = (): boolean => false } = {}) {
  const store = useRootStore()
  const query: Query = isNeeded() ? usePage().query : {}
  const { curSubjectId, curSubjectName } = query
  /** Where there is no subject: the list is about all of them, or about none yet. */
  const noSubject = () => (isNeeded() ? '' : '全部')

  const subject = reactive({
    /** Null for all subjects, or for none yet. */
    id: idIn(curSubjectId),
    name: given(curSubjectName) ?? noSubject(),

    clear() {
      subject.id = null
      subject.name = noSubject()
    },
    /** Opens the subject page, which offers "全部" where no subject is needed. */
    choose: (): Promise<unknown> =>
      navigateTo(
        pagePath(subjectPage, {
          curSubjectId: subject.id ?? 'null',
          curSubjectName: subject.name || 'null',
          isShow: isNeeded() ? undefined : 1,
        }),
      ),
  })

  onPageReady(() => isNeeded() && !subject.id && navigateTo(subjectPage))
  onChoice('selectSub', ({ label = '', value }) => {
    subject.id = idIn(value)
    subject.name = label
  })
  // The subject page also leads to other majors, which do not have this subject.
  watch(
    () => store.curMajorId,
    (major, former) => former && major != former && subject.clear(),
  )
  return subject
}
