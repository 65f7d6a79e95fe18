import { navigateTo, pagePath } from '@/platform/pages'
import { useRootStore } from '@/store'

/** 0 is the user agreement, 1 the privacy policy. */
export function openAgreement(type: 0 | 1) {
  const appName = useRootStore().schoolName
  const query = { type, appName }
  return navigateTo(pagePath('/packages/me/pages/protrol/protrol', query))
}
