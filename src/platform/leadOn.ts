import { pause } from '@/util/pause'
import { toast, type ToastOptions } from './feedback'
import { topPage, type OpenPage } from './pages'

interface Manner {
  icon?: ToastOptions['icon']
  /** From the message to the step, in milliseconds. */
  wait?: number
}

/**
 * Shows a message and then takes the next step, unless the learner has left the page, be it before
 * the message or during it. Ends with the step, so that a lock around it holds until then.
 */
export async function leadOn(
  page: OpenPage,
  message: string | undefined,
  step: () => unknown,
  { icon, wait = 1500 }: Manner = {},
) {
  if (message) {
    toast(message, { icon })
    await pause(wait)
  }
  if (page === topPage()) await step()
}
