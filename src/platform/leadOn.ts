import { pause } from '@/util/pause'
import { toast, type ToastOptions } from './feedback'
import { topPage, type OpenPage } from './pages'

interface Manner {
  icon?: ToastOptions['icon']
  /** Milliseconds between the message and the step. */
  wait?: number
}

/**
 * Shows a message, then takes the next step unless the learner leaves the page first. Resolves
 * after the step, so a lock around it holds until then.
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
