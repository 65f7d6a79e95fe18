import { readFileSync } from 'node:fs'
import { dirname, resolve } from 'node:path'
import type { Plugin } from 'vite'

const mark = /<!--\s*include (\S+)\s*-->/g

/** For pages without Vue: `<!-- include ./parts/a.html -->` becomes the markup of that file. */
export const includeMarkup = (): Plugin => ({
  name: 'include-markup',
  transformIndexHtml: { order: 'pre', handler: (html, { filename }) => filledIn(html, filename) },
})

const filledIn = (html: string, file: string): string =>
  html.replace(mark, (_mark, path: string) => {
    const included = resolve(dirname(file), path)
    return filledIn(readFileSync(included, 'utf8'), included)
  })
