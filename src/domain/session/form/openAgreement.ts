import { navigateTo, pagePath } from '@/platform/pages'
import { useRootStore } from '@/store'

/** Type 0 is the user agreement, and 1 the privacy policy. */
export function openAgreement(type: 0 | 1) {
  const appName = useRootStore().schoolName
  const query = { type, appName }
  return navigateTo(pagePath('/packages/me/pages/protrol/protrol', query))
}
