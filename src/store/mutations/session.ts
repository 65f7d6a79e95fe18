import { removeStorage, setStorage } from '@/platform/storage'
import { keep, type RootState } from '../state'
import type { UserInfo } from '../types'
import { categoriesWith, changeMajor, takeFirstMajor } from './majors'
import { sharePath } from './organisation'

export function sessionMutations(state: RootState) {
  return {
    setUserInfo(member?: UserInfo) {
      if (member) {
        state.share = {
          ...state.share,
          title: state.orgInfo.school_name || state.orgInfo.deptName || '',
          orgDeptId: state.orgInfo.orgDeptId ?? '',
          path: sharePath(state),
        }
      }
      const userInfo = member ? memberRecord(state.userInfo, member) : { userId: '' }
      keep(state, 'userInfo', userInfo)
      chooseMajorOf(state, userInfo)
    },

    clearUserInfo() {
      removeStorage('homeShown')
      keep(state, 'userInfo', {})
      keep(state, 'curSubjectId', null)
      keep(state, 'downloadingArr', [])
      state.deviceRestrict = false
      setStorage('token', null)
      setStorage('refresh_token', null)
    },
  }
}

/** New fields win over the known ones, but only as long as it is the same member. */
function memberRecord(known: UserInfo, member: UserInfo): UserInfo {
  const isOther = known?.userId && member.userId !== undefined && member.userId != known.userId
  const merged = { ...(isOther ? {} : known), ...member }
  return {
    ...merged,
    isBind: Boolean(merged.phonenumber),
    uid: merged.userId,
    majorId: merged.majorObject?.specialtyId || merged.majorId,
  }
}

function chooseMajorOf(state: RootState, member: UserInfo) {
  const isSelfStudy = Boolean(member.majorObject?.specialtyId)
  if (categoriesWith(state, member.majorId).length > 0) {
    changeMajor(state, member.majorId)
    keep(state, 'isZk', isSelfStudy)
  } else {
    takeFirstMajor(state)
  }
}
