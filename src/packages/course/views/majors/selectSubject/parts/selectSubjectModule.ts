import { computed } from 'vue'
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { completeSelfStudyMajor } from '@/store/selfStudyMajor'
import type { Id } from '@/store/types'

const getMySubject = memberCall<{ subjectId: Id }[]>('/api-pro/school/member/getMySubject')

/** Addresses hold only text, so pages without a subject pass this one. */
const noSubject = 'null'

export const selectSubjectModule = definePageModule('selectSubjectModule', (page) => {
  const store = useRootStore()
  const { isShow, commonly, curSubjectId, curSubjectName = '全部' } = page.query
  const isCommon = commonly == '1'
  // A guest has no opened subjects, and the school would ask for a sign-in.
  const opened = loadable(() => (store.isLogin ? getMySubject({}, silent) : nothingToAsk()), {
    initial: [],
  })
  const subjects = computed(() => store.curMajor.children ?? [])

  const chosenId = computed<Id>(
    () => (isCommon ? store.curSubject.value : curSubjectId) || noSubject,
  )

  return {
    /** The choice applies to the whole app, and not only to the page below. */
    isCommon,
    offersAll: isCommon || isShow == '1',
    /** The page below closes too, because it cannot do without a subject. */
    leavesOpener: !isCommon && !Number(isShow) && (!curSubjectId || curSubjectId === noSubject),
    curSubjectName,
    curSubjectId: chosenId,
    isAll: computed(() => chosenId.value === noSubject),
    subjects,
    isLoading: computed(() => opened.isLoading),
    /** The major's subjects that the member has opened, in the school's order. */
    mySubjectList: computed(() =>
      opened.content.flatMap(({ subjectId }) =>
        subjects.value.filter(({ value }) => value == subjectId),
      ),
    ),

    async getMySubject() {
      // The subjects of a self-study major come with a separate request, which may have failed.
      if (store.isZk && store.zkMajorData.majorId && subjects.value.length === 0)
        void completeSelfStudyMajor(store)
      await opened.load({ clear: true })
    },
  }
})
