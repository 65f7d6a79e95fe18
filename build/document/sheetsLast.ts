import type { Plugin } from 'vite'
import { replaceKnown } from './replaceKnown.ts'

const styleSheet = /\s*<link rel="stylesheet"[^>]*>/g

/**
 * Moves the first style sheet behind the start screen, so that the screen need not wait for it.
 * Scripts still do. Of two rules with equal specificity the later one wins, and our styles rely on
 * the order of their imports. So sheets that are loaded later go to the end of the body too, not
 * into the head.
 */
export function sheetsLast(): Plugin {
  let areLaterOnesLast = false
  return {
    name: 'sheets-last',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(html) {
        const sheets = html.match(styleSheet)
        if (!sheets) throw new Error('The page has no style sheets to move to the end of its body')
        return replaceKnown(html.replace(styleSheet, ''), '</body>', `${sheets.join('')}</body>`)
      },
    },
    transform: {
      filter: { id: /vite\/preload-helper/ },
      handler(code) {
        areLaterOnesLast = true
        const last = 'document.body.appendChild('
        return { code: replaceKnown(code, 'document.head.appendChild(', last), map: null }
      },
    },
    generateBundle() {
      if (!areLaterOnesLast) this.error('The code that adds later style sheets was not found')
    },
  }
}
