import { topPage, type OpenPage } from '@/platform/pages'
import { Tips } from '@/platform/tips'
import { pause } from '@/util/pause'

/**
 * Shows a message and then takes the next step, unless the learner has left the page, be it before
 * the message or during it. Ends with the step, so that a lock around it holds until then.
 */
export async function leadOn(
  page: OpenPage,
  tip: Parameters<typeof Tips>[0],
  step: () => unknown,
  wait = 1500,
) {
  void Tips(tip)
  await pause(wait)
  if (page === topPage()) await step()
}
