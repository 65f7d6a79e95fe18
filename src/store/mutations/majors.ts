import {
  asSelfStudyMajor,
  categoriesOfMajors,
  isSelfStudy,
  isSelfStudyCategory,
  settledMajor,
  withLink,
  type Claim,
  type MajorInUse,
} from '../learnersMajor'
import { isOverLinkedPage, openMajorSelection } from '../majorSelection'
import type { RootState } from '../state'
import { awaitsRecord } from '../storedSignIn'
import type { Id, MajorCategory, ZkMajor } from '../types'

/** Like the member's id, it keeps its form, because pages reload their lists for another major. */
function setMajorId(state: RootState, majorId?: Id | null) {
  if (majorId != state.curMajorId) state.curMajorId = majorId
}

/** Another major has other subjects, and so has the same major in another region. */
function use(state: RootState, { curMajorId, isZk, zkMajorData }: MajorInUse) {
  const known = state.zkMajorData
  const isSame = curMajorId == state.curMajorId && (!isZk || zkMajorData.majorId == known.majorId)
  if (!isSame) state.curSubjectId = null
  // The old subjects stay until newer ones have loaded.
  const children = zkMajorData.children ?? known.children
  setMajorId(state, curMajorId)
  Object.assign(state, {
    isZk,
    zkMajorData: isZk && isSame ? { ...zkMajorData, children } : zkMajorData,
    missedMajor: null,
  })
}

function settleMajor(state: RootState, claims: Claim[]) {
  const settled = settledMajor(state.majorDicts, claims)
  if (!settled) return
  use(state, settled)
  const wanted = claims.find(({ majorId }) => majorId)
  if (wanted && wanted.majorId != settled.curMajorId) state.missedMajor = wanted
  const hasToChoose = !settled.curMajorId && categoriesOfMajors(state.majorDicts).length > 0
  if (hasToChoose && !awaitsRecord(state)) openMajorSelection()
}

const present = (state: RootState): Claim => ({
  majorId: state.curMajorId,
  specialty: state.isZk ? state.zkMajorData : null,
})

/** The learner's last choice comes first, even if the school did not offer it for a while. */
const own = (state: RootState) => [state.missedMajor ?? {}, present(state)]

const ofRecord = ({ userInfo }: RootState): Claim => ({
  majorId: userInfo.majorId,
  specialty: userInfo.majorObject && asSelfStudyMajor(userInfo.majorObject),
})

/**
 * Called after a sign-in. What the member chose as a guest counts only this once. If a link has
 * signed them in, they start with the major that it names.
 */
export function takeMajorOfMember(state: RootState, isByLink = false) {
  const asGuest = state.guestMajorId == state.curMajorId ? present(state) : {}
  const told = ofRecord(state)
  // The school may only repeat a guest's self-study major, and without its region.
  const isRepeated = told.majorId == asGuest.majorId && !told.specialty
  const claims = isRepeated ? [asGuest] : [told, asGuest]
  settleMajor(state, isByLink ? withLink(state.majorDicts, state.shareMajorId, claims) : claims)
  state.guestMajorId = null
}

/** For guests, opening a link to a major counts as choosing it. For members it does not. */
function settleWithLink(state: RootState, link: Id | null, others: Claim[]) {
  settleMajor(state, withLink(state.majorDicts, link, others))
  if (link && link == state.curMajorId && !state.userInfo.userId) state.guestMajorId = link
}

export function majorMutations(state: RootState) {
  return {
    setCurMajorId(majorId?: Id | null) {
      if (majorId != state.curMajorId) state.curSubjectId = null
      setMajorId(state, majorId)
    },

    /** The learner's own choice. */
    setChosenMajor(major: ZkMajor & { value: Id }) {
      const isZk = Boolean(major.specialtyId)
      const curMajorId = major.specialtyId || major.value
      const zkMajorData = isZk ? asSelfStudyMajor(major) : {}
      use(state, { curMajorId, isZk, zkMajorData })
      state.linkedMajorId = null
      if (!state.userInfo.userId || state.userInfo.isIdOnly) state.guestMajorId = curMajorId
    },

    /** Uses the major of a link. It is checked again once the school has said what it offers. */
    followLink(majorId: Id) {
      state.shareMajorId = majorId
      state.linkedMajorId = majorId
      settleWithLink(state, majorId, own(state))
    },

    setMajorDicts(dictionary?: MajorCategory[]) {
      const majorDicts = (dictionary ?? []).map((category) => ({
        ...category,
        children: (category.children ?? []).map((major) => ({
          ...major,
          children: [...(major.children ?? [])],
        })),
      }))
      state.majorDicts = majorDicts
      state.isHasZk = majorDicts.some(isSelfStudyCategory)
      if (majorDicts.length === 0) return

      const link = state.linkedMajorId
      state.linkedMajorId = null
      settleWithLink(state, link, [...own(state), ofRecord(state)])
      const isRefused = isSelfStudy(majorDicts, link) && link != state.curMajorId
      if (isRefused && !isOverLinkedPage()) openMajorSelection()
    },
  }
}
