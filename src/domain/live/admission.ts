import { toast } from '@/platform/feedback'
import { takeAdmission, type ClassKind } from '@/platform/live/liveSdk'
import { closePage, onPageReady, usePage } from '@/platform/pages'
import { plugin } from '@/platform/plugins'

/** A browser can never enter, and a shared link may lead there. */
export const whyNotAdmitted = () =>
  plugin('ccsdk') ? '进入直播间失败,请重试' : '请在App内观看直播'

/**
 * Whether the learner has logged in for this page. If not, as after a reload, it says so and goes
 * back.
 */
export function useAdmission(kind: ClassKind) {
  const page = usePage()
  const isAdmitted = takeAdmission(kind)
  if (!isAdmitted)
    onPageReady(() => {
      toast(whyNotAdmitted())
      void closePage(page)
    })
  return isAdmitted
}
