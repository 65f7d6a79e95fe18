/*
 * Keeps the learner's school, its configuration and what a shared page shows. A watcher derives
 * the path of the share from school and major, while the mutations spread the present share into
 * the new one, so that the path survives unless an answer brings its own.
 */
import { watch } from 'vue'
import { config } from '@/config'
import { setStorage } from '@/platform/storage'
import { logger } from '@/util/logger'
import type { LearnersSchool } from '../learnersSchool'
import type { RootState } from '../state'
import type { OrgInfo, Share } from '../types'

const log = logger('store/mutations/organisation')

/** Keeps the present school and major in the path that pages share. */
export const keepSharePath = (state: RootState) =>
  watch(
    () => `?orgDeptId=${state.orgDeptId ?? ''}&curMajorId=${state.curMajorId ?? ''}`,
    (query) => (state.share.path = `/views/homes/home/home${query}`),
    { immediate: true, flush: 'sync' },
  )

export function organisationMutations(state: RootState) {
  return {
    /** `learnersSchool.ts` decides which one it is. */
    setSchool({ orgDeptId, childOrgId, lockOrgId }: LearnersSchool) {
      // Compared before the assignment, after which both would be equal.
      if (lockOrgId != state.lockOrgId) log.info(`锁定机构：${lockOrgId}`)
      Object.assign(state, { orgDeptId, childOrgId, lockOrgId })
    },

    setOrgInfo(configuration: OrgInfo) {
      state.orgInfo = {
        ...configuration,
        school_color_logo: configuration.school_color_logo || config.schoolLogoUrl,
      }
      // Until the school answers, the next start shows its logo from here.
      setStorage('orgInfo', state.orgInfo)
      // The title falls back to the school's name, and then to an empty one.
      state.share = {
        ...state.share,
        title: configuration.schoolShareDesc || configuration.deptName || '',
        orgDeptId: configuration.orgDeptId ?? '',
      }
    },

    setShare(answer: Partial<Share> & { img?: string }) {
      // The order matters: `answer` comes last, so its own `orgDeptId` or `imageUrl` wins over the
      // two defaults. Without either image field, the previous image is emptied.
      state.share = {
        ...state.share,
        imageUrl: answer.img ?? '',
        orgDeptId: state.orgDeptId ?? '',
        ...answer,
      }
    },
  }
}
