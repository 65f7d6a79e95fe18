import type { Plugin } from 'vite'
import { replaceKnown } from './replaceKnown.ts'

const styleSheet = /\s*<link rel="stylesheet"[^>]*>/g

/**
 * Moves the first style sheet behind the start screen; scripts wait for it there all the same. Of
 * two rules of equal weight the later one wins, and styles are written for the order of their
 * imports. So the sheets that are fetched later go behind it too, and not into the head.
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
