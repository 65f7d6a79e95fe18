import type { Plugin } from 'vite'

const toHead = 'document.head.appendChild('

/**
 * Of two rules of equal weight the later one wins, and styles are written for the order of their
 * imports. The first sheet stands at the end of the body (`startScreen.ts`), so the sheets that are
 * fetched later have to go behind it there, and not into the head.
 */
export function sheetOrder(): Plugin {
  let wasFound = false
  return {
    name: 'sheet-order',
    apply: 'build',
    transform: {
      filter: { id: /vite\/preload-helper/ },
      handler(code) {
        wasFound = code.includes(toHead)
        return { code: code.replace(toHead, 'document.body.appendChild('), map: null }
      },
    },
    generateBundle() {
      if (!wasFound) this.error('The code that adds later style sheets has no form that is known')
    },
  }
}
