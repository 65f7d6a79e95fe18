import type { Plugin, Rolldown } from 'vite'

const hint = '//# allFunctionsCalledOnLoad'
const behindFirstLine = new RegExp(`^(.*\n)(${hint}\n)`)

/**
 * A file gets the hint if it has more characters of our own code than this. Packages do not count,
 * because much of their code is never called.
 */
const worthwhile = 3000
const ownLength = ({ modules }: Rolldown.RenderedChunk) =>
  Object.entries(modules)
    .filter(([id]) => !id.includes('/node_modules/'))
    .reduce((sum, [, { renderedLength }]) => sum + renderedLength, 0)

/**
 * Chromium compiles a function when it is first called, in the middle of a start or a tap. If a
 * file begins with this hint, Chromium compiles all of it as it arrives, on another thread. Other
 * engines ignore the hint.
 */
export const compiledAhead = (): Plugin => ({
  name: 'compiled-ahead',
  apply: 'build',
  outputOptions: (options) => ({
    ...options,
    postBanner: (file) => (ownLength(file) > worthwhile ? hint : ''),
  }),
  generateBundle: {
    order: 'post',
    // Vite has put its list of files before the hint, which only counts at the very top.
    handler(_options, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type !== 'chunk') continue
        file.code = file.code.replace(behindFirstLine, '$2$1')
        if (ownLength(file) > worthwhile && !file.code.startsWith(hint))
          this.error(`${file.fileName} does not begin with the hint to compile it ahead`)
      }
    },
  },
})
