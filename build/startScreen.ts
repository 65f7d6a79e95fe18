import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

const styleSheet = /\s*<link rel="stylesheet"[^>]*>/g

/**
 * Style sheets in the head keep the whole document blank until they have arrived. At the end of the
 * body they let the start screen show before, and scripts wait for them all the same. The
 * picture of the last visit, where there is one, is drawn there too.
 */
export function startScreen(): Plugin {
  return {
    name: 'start-screen',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(html) {
        const sheets = html.match(styleSheet)
        if (!sheets || !html.includes('</body>'))
          throw new Error('The page has no style sheets to move to the end of its body')
        const showStill = readFileSync(new URL('showStill.js', import.meta.url), 'utf8')
        const end = `${sheets.join('')}<script>${showStill}</script></body>`
        return html.replace(styleSheet, '').replace('</body>', () => end)
      },
    },
  }
}
