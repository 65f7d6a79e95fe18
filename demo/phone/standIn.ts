/** Asks for consent in place of a vendor. Rejects if the learner refuses. */
export async function standIn(title: string, text: string) {
  if ((await standInChoice(title, text, ['同意', '拒绝'])) !== '同意') throw new Error('refused')
}

/**
 * A small dialog that stands in for a vendor's own screen. Resolves with the choice, and rejects if
 * the learner closes the dialog. It covers everything, as another app would, and its look shows
 * that it is only a stand-in.
 */
export function standInChoice(title: string, text: string, choices: string[]) {
  const dialog = document.createElement('dialog')
  dialog.style.cssText = `width: 280px; padding: 20px; border: 2px dashed #9aa1b2;
    border-radius: 14px; background: #fff; color: #1f2637; font: 15px/1.5 sans-serif;
    text-align: center`
  const heading = Object.assign(document.createElement('strong'), { textContent: `演示：${title}` })
  const hint = Object.assign(document.createElement('p'), { textContent: text })
  hint.style.cssText = 'margin: 8px 0; color: #5a6276; font-size: 13px'
  const buttons = choices.map((label, place) => button(label, place === 0))
  dialog.append(heading, hint, ...buttons)
  document.body.append(dialog)
  if (dialog.showModal) dialog.showModal()
  else dialog.style.cssText += overEverything

  return new Promise<string>((resolve, reject) => {
    buttons.forEach((made, place) => made.addEventListener('click', () => resolve(choices[place]!)))
    dialog.addEventListener('cancel', () => reject(new Error('refused')))
  }).finally(() => dialog.remove())
}

/** Before iOS 15.4, a dialog is an ordinary element without a style of its own. */
const overEverything = `position: fixed; z-index: 99999; top: 50%; left: 50%; display: block;
  margin: 0; transform: translate(-50%, -50%); box-shadow: 0 0 0 100vmax rgb(0 0 0 / 10%)`

function button(label: string, isMain: boolean) {
  const made = Object.assign(document.createElement('button'), { textContent: label })
  const [ground, color] = isMain ? ['#1f2637', '#fff'] : ['#f4f6fa', '#5a6276']
  // The app's masks disable taps in the whole document, so these buttons enable them again.
  made.style.cssText = `width: 100%; height: 44px; margin-top: 8px; border-radius: 22px;
    background: ${ground}; color: ${color}; pointer-events: auto`
  return made
}
