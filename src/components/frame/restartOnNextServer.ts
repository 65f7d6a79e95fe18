import { toast } from '@/platform/feedback'
import { restartApp } from '@/platform/runtime'
import { networkMessage } from '@/request/outcome/failure'
import { chooseNextServer } from '@/request/road/serverAddress'

const patience = 5000

/**
 * Whether the app's own server answers; shows a message if not. Reloading without it would end on
 * the browser's error page, with no way to the saved courses.
 */
export async function hasNetwork() {
  const asked = {
    method: 'HEAD',
    cache: 'no-store',
    signal: AbortSignal.timeout(patience),
  } as const
  const answer = await fetch(import.meta.env.BASE_URL, asked).catch(() => undefined)
  if (!answer?.ok) toast(networkMessage)
  return Boolean(answer?.ok)
}

/** The way out when a server is silent. */
export async function restartOnNextServer() {
  if (!(await hasNetwork())) return
  await chooseNextServer()
  await restartApp()
}
