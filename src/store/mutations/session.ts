import { removeStorage } from '@/platform/storage'
import { schoolNameIn } from '../schoolName'
import type { RootState } from '../state'
import { forgetSignIn } from '../storedSignIn'
import { momentOfAsking, withoutOldSums, type Sums } from '../sums'
import type { Id, UserInfo } from '../types'
import { forgetMember } from './forgetMember'
import { takeMajorOfMember } from './majors'

export function sessionMutations(state: RootState) {
  /** When the present record was requested. */
  let recordSince = 0

  return {
    /** `asked` is the `momentOfAsking` of a record that came from a service. */
    setUserInfo(member?: UserInfo, asked = momentOfAsking()) {
      const isRenewal = member && isKnownMember(state.userInfo, member)
      // A newer answer has arrived first: the name in this one may be out of date.
      if (isRenewal && asked < recordSince) return
      recordSince = asked
      if (member) {
        state.share = {
          ...state.share,
          title: schoolNameIn(state.orgInfo) || '',
          orgDeptId: state.orgInfo.orgDeptId ?? '',
        }
      }
      const isByLink = state.userInfo.isIdOnly
      const userInfo = member
        ? memberRecord(state.userInfo, withoutOldSums(member, isRenewal ? asked : undefined))
        : { userId: '' }
      if (state.userInfo.userId && state.userInfo.userId != userInfo.userId) forgetMember(state)
      state.userInfo = userInfo
      // The record may be older than the major that its member has just chosen.
      if (member && !isRenewal && !member.isIdOnly) takeMajorOfMember(state, isByLink)
    },

    /** A sign-in has started and its record is still loading: drop the previous member's. */
    makeWayFor(userId?: Id) {
      if (!state.userInfo.userId || state.userInfo.userId == userId) return
      forgetMember(state)
      state.userInfo = {}
      state.curSubjectId = null
      state.downloadingArr = []
    },

    /**
     * Without `asked`, these are sums that the app has calculated itself, such as points just
     * earned.
     */
    takeSums(told: Sums, asked?: number) {
      state.userInfo = { ...state.userInfo, ...withoutOldSums(told, asked) }
    },

    clearUserInfo() {
      removeStorage('homeShown')
      if (state.userInfo.userId) {
        forgetMember(state)
        state.formerMajorId = state.curMajorId
        // Not when one member replaces another, because the new sign-in has already stored its own.
        removeStorage('openId')
        state.userInfo = {}
      }
      state.curSubjectId = null
      state.downloadingArr = []
      state.deviceRestrict = false
      forgetSignIn()
    },
  }
}

/** Whether a record updates an earlier one of the same member. */
const isKnownMember = (known: UserInfo, { userId = known.userId }: UserInfo) =>
  Boolean(known.userId && userId == known.userId && !known.isIdOnly)

/** New fields replace the known ones. Another member starts with none. */
function memberRecord(known: UserInfo, member: UserInfo): UserInfo {
  const isOther = known?.userId && member.userId !== undefined && member.userId != known.userId
  const merged = { ...(isOther ? {} : known), ...member }
  return {
    ...merged,
    isIdOnly: member.isIdOnly,
    isBind: Boolean(merged.phonenumber),
    uid: merged.userId,
    majorId: merged.majorObject?.specialtyId || merged.majorId,
  }
}
