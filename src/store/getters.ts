import { computed } from 'vue'
import { categoriesOfMajors } from './learnersMajor'
import type { RootState } from './state'
import { themeColors } from './theme'
import type { MajorItem, SubjectItem } from './types'

const emptyMajor = {} as Partial<MajorItem>
const emptySubject = {} as Partial<SubjectItem>

export function rootGetters(state: RootState) {
  const majorInDictionary = computed(() =>
    categoriesOfMajors(state.majorDicts)
      .flatMap((category) => category.children ?? [])
      .findLast((major) => major.value == state.curMajorId),
  )
  const curMajor = computed<Partial<MajorItem> & RootState['zkMajorData']>(() =>
    state.isZk ? state.zkMajorData : (majorInDictionary.value ?? emptyMajor),
  )
  return {
    isLogin: computed(() => Boolean(state.userInfo?.userId)),
    uid: computed(() => state.userInfo?.userId),
    curMajor,
    curSubject: computed<Partial<SubjectItem>>(
      () =>
        curMajor.value.children?.findLast((subject) => subject.value == state.curSubjectId) ??
        emptySubject,
    ),
    majorList: computed(() => state.majorDicts.flatMap((category) => category.children ?? [])),
    /** The phone is bound to no school yet. Store reviewers see the app all the same. */
    hasNoSchool: computed(() => state.orgDeptId == 200 && state.isAuditHide == 0),
    themeColor: computed(() => themeColors[state.themeName]),
  }
}
