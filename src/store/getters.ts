import { computed } from 'vue'
import { categoriesOfMajors, categoriesOnOffer } from './learnersMajor'
import { noSchool } from './learnersSchool'
import { schoolNameIn } from './schoolName'
import type { RootState } from './state'
import { themeColors } from './themeColors'
import type { Id, MajorItem, SubjectItem } from './types'

const emptyMajor = {} as Partial<MajorItem>
const emptySubject = {} as Partial<SubjectItem>

/**
 * A link names a member as a text, and their record as a number. Whoever watches the id must not take
 * that for somebody else, so it keeps the form that came first.
 */
const steadyId = (read: () => Id | undefined) =>
  computed<Id | undefined>((known) => {
    const id = read()
    return id == known ? known : id
  })

export function rootGetters(state: RootState) {
  const majorList = computed(() =>
    categoriesOfMajors(state.majorDicts).flatMap((category) => category.children ?? []),
  )
  const majorInDictionary = computed(() =>
    majorList.value.findLast((major) => major.value == state.curMajorId),
  )
  const curMajor = computed<Partial<MajorItem> & RootState['zkMajorData']>(() =>
    state.isZk ? state.zkMajorData : (majorInDictionary.value ?? emptyMajor),
  )
  const nickname = computed(() => state.userInfo.nickname || state.userInfo.nickName)
  /** What the member is called on posters and in live classes, where nobody reads a legal name. */
  const publicName = computed(() => nickname.value || `用户${state.userInfo.userId ?? ''}`)
  return {
    isLogin: computed(() => Boolean(state.userInfo?.userId)),
    uid: steadyId(() => state.userInfo?.userId),
    publicName,
    /** What the member is called on their own pages. */
    memberName: computed(() => nickname.value || state.userInfo.name || publicName.value),
    curMajor,
    curSubject: computed<Partial<SubjectItem>>(
      () =>
        curMajor.value.children?.findLast((subject) => subject.value == state.curSubjectId) ??
        emptySubject,
    ),
    majorList,
    /** Whether there are majors to choose from. Until the school has answered there may be. */
    hasMajors: computed(() =>
      state.majorDicts.length || state.orgInfo.orgDeptId
        ? categoriesOnOffer(state.majorDicts).length > 0
        : true,
    ),
    /**
     * Whether the school says that a store reviews this version of the app. `isAuditHide` is 1 before
     * it answers, too.
     */
    isInReview: computed(
      () =>
        state.orgInfo.isOrgShow === '0' &&
        state.orgInfo.version == String(state.systemInfo.appVersionCode),
    ),
    /** The phone is bound to no school yet. Store reviewers see the app all the same. */
    hasNoSchool: computed(() => state.orgDeptId == noSchool && state.isAuditHide == 0),
    schoolName: computed(() => schoolNameIn(state.orgInfo)),
    /** Whether anything can be bought online. A school that says nothing about it sells. */
    sells: computed(() => String(state.orgInfo.isPay) !== '0'),
    /** The reduced version leaves out everything that belongs to a school's own teaching. */
    isFullClient: computed(() => state.siteType == 0),
    hasAuditions: computed(() => state.orgInfo.auditionType != 2),
    /**
     * Whether the card of its customer service has anything on it. Until the school has answered it
     * may.
     */
    hasServiceCard: computed(() => {
      const { orgInfo } = state
      return Boolean(
        !orgInfo.orgDeptId ||
        orgInfo.customer_service_qrcode ||
        orgInfo.customer_service_wechat ||
        orgInfo.customer_service_phone ||
        orgInfo.customer_service_link,
      )
    }),
    themeColor: computed(() => themeColors[state.themeName]),
  }
}
