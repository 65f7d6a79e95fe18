import { computed } from 'vue'
import type { RootState } from './state'
import type { MajorCategory, MajorItem, SubjectItem } from './types'

/** Main colour of each theme. The style sheet holds the same seven. */
export const themeColors: Record<string, string> = {
  blue: '#2090fe',
  'blue-ost': '#06f',
  'red-pel': '#ff3a3a',
  red: '#fe0000',
  orange: '#f96725',
  purple: '#846ffe',
  green: '#21d398',
}

/** Categories in which a learner can choose a major: the years of "gx" are none. */
export const categoriesOfMajors = (dictionary: MajorCategory[]) =>
  dictionary.filter((category) => category.code !== 'gx')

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
