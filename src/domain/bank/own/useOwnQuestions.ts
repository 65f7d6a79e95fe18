/*
 * Holds the state behind the page of a learner's own questions: the subject, the question type and
 * the open tab, with one list for each of the two tabs. Both lists send the same filters and
 * differ in what they show, single questions or counts by chapter. A change of tab or filter loads
 * the list of the open tab anew, while a login or finished practice reloads it under the same
 * choice.
 */
import { reactive, ref, watch } from 'vue'
import { reloadOn } from '@/components/list/reloadOn'
import { usePagedList } from '@/request/load/usePagedList'
import { answeringPath, type AnsweringQuery } from '@/domain/answering/answeringPath'
import { toast } from '@/platform/feedback'
import { navigateTo, usePage } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { goodAnswer } from '@/request/outcome/failure'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { offerSchoolShare } from '@/store/schoolShare'
import { ownSubject } from '../list/ownSubject'
import type { Book, KnowledgeStatRow, MyQuestionRow } from './books'

const getMyQuestionPage = memberCall<never, MyQuestionRow>('/api-pro/exam/user/getMyQuestionPage')
const getMyQuestionKnowledgeStatistics = memberCall<KnowledgeStatRow[]>(
  '/api-pro/exam/user/getMyQuestionKnowledgeStatistics',
  'POST',
)

export type OwnQuestions = ReturnType<typeof useOwnQuestions>

/**
 * The error book or the favourites: lists the latest questions or the counts by chapter, and opens
 * them.
 */
export function useOwnQuestions(book: Book) {
  const store = useRootStore()
  const page = usePage()
  const subject = ownSubject()
  const tab = ref<'latest' | 'chapters'>('latest')
  const questionType = ref(0)
  // Type 0 stands for all questions and goes out as null, as does the subject while all are shown.
  const filters = () => ({ subjectId: subject.id, questionType: questionType.value || null })
  // The major is not among the filters sent, but a change of it counts as a change of content too.
  const about = () => [store.curMajorId, subject.id, questionType.value]

  const list = usePagedList<MyQuestionRow>(async ({ num, size }) => {
    const asked = { pageNum: num, pageSize: size, ...filters(), type: book.type }
    const { rows, total } = await goodAnswer(getMyQuestionPage(asked, silent))
    return { rows: rows ?? [], total: total ?? 0 }
  })
  const chaptersList = loadable(
    () => getMyQuestionKnowledgeStatistics({ ...filters(), type: book.type }, silent),
    {
      about,
      // The rows of an answer are new objects without `isOpen`, so the flag is carried over from
      // the rows shown before. This covers the chapters but not their `child` rows.
      read: ({ data }): KnowledgeStatRow[] | null | undefined =>
        data?.map((chapter) => ({ ...chapter, isOpen: isUnfolded(chapter) })),
    },
  )
  // Matches by both names, so chapters of the same name in two subjects stay apart. The loose
  // comparison lets a null subject name match a missing one.
  const isUnfolded = ({ subjectName, knowledgeName }: KnowledgeStatRow) =>
    chaptersList.content?.some(
      (known) =>
        known.isOpen && known.subjectName == subjectName && known.knowledgeName === knowledgeName,
    )

  /** What the questions on the screen depend on. */
  const choice = () => [tab.value, ...about()].join()
  // `choice` is a joined text, so this runs only when a value in it differs. The list is cleared,
  // because its rows belong to the former choice.
  watch(choice, () => {
    page.scroller?.scrollTo(0, 0)
    return tab.value === 'latest' ? list.restart({ clear: true }) : chaptersList.load()
  })
  const reload = () => (tab.value === 'latest' ? list.refresh() : chaptersList.load())
  // The service refuses a guest's request, which opens the login page. Reload when they come back
  // as a member.
  watch(
    () => store.isLogin,
    (isLogin) => isLogin && reload(),
  )
  reloadOn('practiceTaken', reload)
  offerSchoolShare()

  const open = (query: Omit<AnsweringQuery, 'examType'>) =>
    navigateTo(answeringPath({ examType: book.type, ...query }))

  return reactive({
    book,
    subject,
    tab,
    questionType,
    list,
    chaptersList,
    filters,
    choice,
    reload,
    // Sub-chapters keep their own flag.
    fold() {
      for (const chapter of chaptersList.content ?? []) chapter.isOpen = false
    },
    toggle: (chapter: KnowledgeStatRow) => void (chapter.isOpen = !chapter.isOpen),
    /** Opens all questions that match the filters, starting at the first or at the given one. */
    openAll: (how: Pick<AnsweringQuery, 'questionId' | 'lookAnalysis'> = {}) =>
      open({ subjectId: subject.id, ...how, questionType: questionType.value }),
    // An empty section only shows a message. While all subjects are shown, the id is null and the
    // query carries the text "null" in its place.
    openSection: (section: KnowledgeStatRow, lookAnalysis?: 'true') =>
      section.num > 0
        ? open(book.sectionQuery(section, subject.id ?? 'null', lookAnalysis))
        : toast(book.emptySection),
  })
}
