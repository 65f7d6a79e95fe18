import { shallowReactive, watch } from 'vue'
import { tell, type OpenPage } from './openPage'
import { historyPosition, isOwnStep, moveInHistory, router } from './router'
import { getCurrentPages, topPage } from './stack'
import { arrival, inTurn } from './travel'

/*
 * Below a tab, or a page that a link opened, the history holds nothing of the app, so the back key
 * would leave the app without telling it. While something on such a page waits for the key, a spare
 * history entry above the page's own catches the press.
 */
const waiting = shallowReactive(new Set<{ page: OpenPage }>())
const isOnSpare = () => history.state?.isSpare === true
let wasOnSpare = isOnSpare()

const isWanted = () =>
  [...waiting].some(({ page }) => page === topPage() && page === getCurrentPages()[0])

/** While `waits` holds, the page gets the back key wherever it is in the stack. */
export function catchBackKey(page: OpenPage, waits: () => boolean) {
  watch(
    waits,
    (isWaiting, _, onEnd) => {
      if (!isWaiting) return
      const one = { page }
      waiting.add(one)
      onEnd(() => waiting.delete(one))
    },
    { immediate: true },
  )
}

async function adjust() {
  if (!isWanted()) await leaveSpare()
  else if (!isOnSpare()) history.pushState({ ...history.state, isSpare: true }, '')
  wasOnSpare = isOnSpare()
}
// Check from the first page on: a reload may have left a spare entry, which would swallow a press.
void router
  .isReady()
  .then(() => watch([topPage, isWanted], () => inTurn(adjust), { immediate: true }))

addEventListener('popstate', () => {
  const top = topPage()
  const hasLeft = wasOnSpare && !isOnSpare()
  wasOnSpare = isOnSpare()
  if (!hasLeft || isOwnStep() || historyPosition() !== top?.position) return
  if (tell(top, 'backPress', { from: 'backbutton' }).includes(true)) void inTurn(adjust)
  else history.back()
})

/** Call it before any step that changes the page's own entry. */
export async function leaveSpare() {
  if (!isOnSpare()) return
  await moveInHistory(() => history.back())
  // A page that was reloaded on the spare entry knows only that one.
  Object.assign(topPage() ?? {}, { entry: arrival().entry })
}
