import type { Plugin } from 'vite'

const styleSheet = /\s*<link rel="stylesheet"[^>]*>/g

/**
 * Style sheets in the head keep the whole document blank until they have arrived. At the end of the
 * body they let the start screen show before, and scripts wait for them all the same.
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
        return html.replace(styleSheet, '').replace('</body>', `${sheets.join('')}\n  </body>`)
      },
    },
  }
}
