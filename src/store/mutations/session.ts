import { getStorage, removeStorage, setStorage } from '@/platform/storage'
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
      const known = state.userInfo
      const { userId = known.userId } = member ?? { userId: '' }
      const isSame = Boolean(userId) && userId == known.userId
      const isRenewal = isSame && !known.isIdOnly
      // A newer answer has arrived first: the name in this one may be out of date.
      if (isRenewal && asked < recordSince) return
      recordSince = asked
      if (known.userId && !isSame) forgetMember(state)
      if (!member) return void (state.userInfo = { userId: '' })

      // Some services give a member two numbers. Returns compare the record's with the stored one.
      if (!member.isIdOnly && getStorage('tokenOwner') != userId) setStorage('tokenOwner', userId)
      const told = withoutOldSums(member, isRenewal ? asked : undefined)
      state.userInfo = memberRecord({ ...(isSame && known), isIdOnly: false, ...told })
      state.share = {
        ...state.share,
        title: schoolNameIn(state.orgInfo) || '',
        orgDeptId: state.orgInfo.orgDeptId ?? '',
      }
      // The record may be older than the major that its member has just chosen.
      if (!isRenewal && !member.isIdOnly) takeMajorOfMember(state, known.isIdOnly)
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

const memberRecord = (member: UserInfo): UserInfo => ({
  ...member,
  isBind: Boolean(member.phonenumber),
  uid: member.userId,
  majorId: member.majorObject?.specialtyId || member.majorId,
})
