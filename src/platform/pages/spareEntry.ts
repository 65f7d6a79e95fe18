import { within } from '@/util/within'
import type { OpenPage } from './openPage'
import { router } from './router'
import { getCurrentPages, topPage } from './stack'
import { inTurn } from './travel'

const isOnSpare = () => history.state?.isSpare === true

/** Ends when the router has heard of it, so that it does not undo the app's next step. */
async function stepBack() {
  let stop = () => {}
  const heard = new Promise((resolve) => (stop = router.afterEach(resolve)))
  history.back()
  await within(1000, heard).catch(() => {})
  stop()
}

/**
 * Under the first page, as a link opens it, the history has nothing of the app: the back key would
 * leave it unheard. A spare entry catches one press. Returns what takes it away again.
 */
export function catchBackKey(page: OpenPage, pressed: () => void) {
  if (getCurrentPages()[0] !== page) return () => {}
  const listening = new AbortController()
  const { signal } = listening

  void inTurn(async () => {
    if (topPage() !== page) return
    if (!isOnSpare()) history.pushState({ ...history.state, isSpare: true }, '')
    addEventListener('popstate', () => isOnSpare() || pressed(), { signal })
  })
  return () => {
    listening.abort()
    void inTurn(async () => topPage() === page && isOnSpare() && stepBack())
  }
}
