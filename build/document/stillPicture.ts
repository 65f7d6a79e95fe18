import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'
import { replaceKnown } from './replaceKnown.ts'

/** Draws the picture of the last visit, if there is one, at the end of the document. */
export const stillPicture = (): Plugin => ({
  name: 'still-picture',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(html) {
      const showStill = readFileSync(new URL('showStill.js', import.meta.url), 'utf8')
      return replaceKnown(html, '</body>', `<script>${showStill}</script></body>`)
    },
  },
})
