/**
 * A small dialog that plays the part of a vendor's own screen. Resolves when it is agreed to and
 * rejects when it is refused. It lies over everything, as another program would, and looks like
 * the stand-in it is.
 */
export function standIn(title: string, text: string) {
  const dialog = document.createElement('dialog')
  dialog.style.cssText = `width: 280px; padding: 20px; border: 2px dashed #9aa1b2;
    border-radius: 14px; background: #fff; color: #1f2637; font: 15px/1.5 sans-serif;
    text-align: center`
  const heading = Object.assign(document.createElement('strong'), { textContent: `演示：${title}` })
  const hint = Object.assign(document.createElement('p'), { textContent: text })
  hint.style.cssText = 'margin: 8px 0 16px; color: #5a6276; font-size: 13px'
  const refuse = button('拒绝', '#f4f6fa', '#5a6276')
  const agree = button('同意', '#1f2637', '#fff')
  dialog.append(heading, hint, refuse, agree)
  document.body.append(dialog)
  dialog.showModal()

  return new Promise<void>((resolve, reject) => {
    agree.addEventListener('click', () => resolve())
    refuse.addEventListener('click', () => reject(new Error('refused')))
    dialog.addEventListener('cancel', () => reject(new Error('refused')))
  }).finally(() => dialog.remove())
}

function button(label: string, ground: string, color: string) {
  const made = Object.assign(document.createElement('button'), { textContent: label })
  // The app's own masks switch taps off for everything in the document.
  made.style.cssText = `width: 106px; height: 44px; margin: 0 5px; border-radius: 22px;
    background: ${ground}; color: ${color}; pointer-events: auto`
  return made
}
