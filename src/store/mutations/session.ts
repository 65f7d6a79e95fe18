import { removeStorage } from '@/platform/storage'
import { schoolNameIn } from '../schoolName'
import type { RootState } from '../state'
import { forgetSignIn } from '../storedSignIn'
import { momentOfAsking, withoutOldSums, type Sums } from '../sums'
import type { Id, UserInfo } from '../types'
import { forgetMember } from './forgetMember'
import { takeMajorOfMember } from './majors'

export function sessionMutations(state: RootState) {
  /** When the record at hand was asked for. */
  let recordSince = 0

  return {
    /** `asked` is the `momentOfAsking` of a record that a service has told. */
    setUserInfo(member?: UserInfo, asked = momentOfAsking()) {
      const isRenewal = member && isKnownMember(state.userInfo, member)
      // Its answer was overtaken: the name in it may have been changed since.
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
      // A record may be older than the major that its member has just chosen.
      if (member && !isRenewal && !member.isIdOnly) takeMajorOfMember(state, isByLink)
    },

    /** Somebody's sign-in has begun, and their record is on its way: nobody else's stays beside it. */
    makeWayFor(userId?: Id) {
      if (!state.userInfo.userId || state.userInfo.userId == userId) return
      forgetMember(state)
      state.userInfo = {}
      state.curSubjectId = null
      state.downloadingArr = []
    },

    /** Without `asked` they are what the app has counted by itself, such as points just earned. */
    takeSums(told: Sums, asked?: number) {
      state.userInfo = { ...state.userInfo, ...withoutOldSums(told, asked) }
    },

    clearUserInfo() {
      removeStorage('homeShown')
      if (state.userInfo.userId) {
        forgetMember(state)
        state.formerMajorId = state.curMajorId
        // Not where one member replaces another: the new sign-in has stored its own by then.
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

/** Whether a record renews an earlier one of the same member. */
const isKnownMember = (known: UserInfo, { userId = known.userId }: UserInfo) =>
  Boolean(known.userId && userId == known.userId && !known.isIdOnly)

/** New fields win over the known ones, but only as long as it is the same member. */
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
