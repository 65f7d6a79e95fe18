import { config } from '@/config'
import type { RootState } from '../state'
import type { OrgInfo, Share } from '../types'

/** Leads whom a page was shared with to the same school and major. */
export const sharePath = (state: RootState) =>
  `/views/homes/home/home?orgDeptId=${state.orgDeptId ?? ''}&curMajorId=${state.curMajorId ?? ''}`

export function organisationMutations(state: RootState) {
  return {
    setOrgInfo(configuration: OrgInfo) {
      state.orgInfo = {
        ...configuration,
        school_color_logo: configuration.school_color_logo || config.schoolLogoUrl,
      }
      state.share = {
        ...state.share,
        title: configuration.schoolShareDesc || configuration.deptName || '',
        orgDeptId: configuration.orgDeptId ?? '',
        path: sharePath(state),
      }
    },

    setShare(answer: Partial<Share> & { img?: string }) {
      state.share = {
        ...state.share,
        imageUrl: answer.img ?? '',
        orgDeptId: state.orgDeptId ?? '',
        ...answer,
      }
    },
  }
}
