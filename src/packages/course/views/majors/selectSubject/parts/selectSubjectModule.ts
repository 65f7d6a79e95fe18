import { computed } from 'vue'
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { takeSelfStudyMajor } from '@/store/selfStudyMajor'
import type { Id } from '@/store/types'

const getMySubject = memberCall<{ subjectId: Id }[]>('/api-pro/school/member/getMySubject')

/** Pages without a subject say so with this text, since addresses hold texts only. */
const noSubject = 'null'

export const selectSubjectModule = definePageModule('selectSubjectModule', (page) => {
  const store = useRootStore()
  const { isShow, commonly, curSubjectId, curSubjectName = '全部' } = page.query
  const isCommon = commonly == '1'
  // A guest has opened no subject, and the school would ask for a sign-in.
  const opened = loadable(() => (store.isLogin ? getMySubject({}, silent) : nothingToAsk()), {
    initial: [],
  })
  const subjects = computed(() => store.curMajor.children ?? [])

  const chosenId = computed<Id>(
    () => (isCommon ? store.curSubject.value : curSubjectId) || noSubject,
  )

  return {
    /** The choice becomes the subject of the whole app, instead of going to the page below. */
    isCommon,
    offersAll: isCommon || isShow == '1',
    /** A page that cannot do without a subject leaves together with this one. */
    leavesOpener: !isCommon && !Number(isShow) && (!curSubjectId || curSubjectId === noSubject),
    curSubjectName,
    curSubjectId: chosenId,
    isAll: computed(() => chosenId.value === noSubject),
    subjects,
    isLoading: computed(() => opened.isLoading),
    /** Subjects of the major that the member has opened, in the order of the school. */
    mySubjectList: computed(() =>
      opened.content.flatMap(({ subjectId }) =>
        subjects.value.filter(({ value }) => value == subjectId),
      ),
    ),

    async getMySubject() {
      // The subjects of a self-study major come by a request of their own, which may have failed.
      if (store.isZk && store.zkMajorData.majorId && subjects.value.length === 0)
        void takeSelfStudyMajor(store, store.zkMajorData)
      await opened.load({ clear: true })
    },
  }
})
