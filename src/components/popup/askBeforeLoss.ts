import { modal } from '@/platform/feedback'
import { closePage, onBackPress, usePage } from '@/platform/pages'
import { historyPosition } from '@/platform/pages/router'
import { catchBackKey } from '@/platform/pages/spareEntry'
import { pause } from '@/util/pause'
import { hasOpenPopup } from './backPress'

/**
 * Asks for confirmation before the learner goes back from a page with unsent changes. A change is any
 * difference from the values at the start. There is nothing to lose once the form `isSent`.
 */
export function askBeforeLoss(filledIn: () => unknown, isSent: () => boolean) {
  const page = usePage()
  const atFirst = JSON.stringify(filledIn())
  const isAtStake = () => !isSent() && JSON.stringify(filledIn()) !== atFirst
  let isAsking = false

  async function ask() {
    isAsking = true
    // The history returns to this page first, and each of its steps closes an open dialog.
    if (historyPosition() !== page.position)
      await new Promise((resolve) => addEventListener('popstate', resolve, { once: true }))
    await pause(0)
    const leaves = await modal({
      content: '填写的内容还没有提交，确定离开吗？',
      confirmText: '离开',
      cancelText: '继续填写',
    })
    isAsking = false
    if (leaves) await closePage(page)
  }

  catchBackKey(page, isAtStake)
  onBackPress(({ from }) => {
    const closesPopup = from === 'backbutton' && hasOpenPopup(page)
    if (!isAtStake() || closesPopup) return false
    // The phone's back key has just closed the open question.
    if (isAsking) isAsking = false
    else void ask()
    return true
  })
}
