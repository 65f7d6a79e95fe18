import { toast } from '@/platform/feedback'
import { takeAdmission, type ClassKind } from '@/platform/live/liveSdk'
import { closePage, onPageReady, usePage } from '@/platform/pages'

export const notAdmitted = '进入直播间失败,请重试'

/**
 * Whether the learner has logged in for this page. If not, as after a reload, it says so and goes
 * back.
 */
export function useAdmission(kind: ClassKind) {
  const page = usePage()
  const isAdmitted = takeAdmission(kind)
  if (!isAdmitted)
    onPageReady(() => {
      toast(notAdmitted)
      void closePage(page)
    })
  return isAdmitted
}
