import { navigateTo, pagePath } from '@/platform/pages'
import { useRootStore } from '@/store'

/** 0 is the user agreement, 1 the privacy policy. */
export function openAgreement(type: 0 | 1) {
  const { school_name, deptName } = useRootStore().orgInfo
  const query = { type, appName: school_name || deptName }
  return navigateTo(pagePath('/packages/me/pages/protrol/protrol', query))
}
