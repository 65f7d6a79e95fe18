import type { Plugin, Rolldown } from 'vite'

const hint = '//# allFunctionsCalledOnLoad'
const behindFirstLine = new RegExp(`^(.*\n)(${hint}\n)`)

/** Letters of our own code in a file. Packages go without: much of them is never called. */
const worthwhile = 3000
const ownLength = ({ modules }: Rolldown.RenderedChunk) =>
  Object.entries(modules)
    .filter(([id]) => !id.includes('/node_modules/'))
    .reduce((sum, [, { renderedLength }]) => sum + renderedLength, 0)

/**
 * Chromium compiles a function at its first call, in the middle of a start or a tap. A file that
 * begins with the hint is compiled whole as it arrives, on another core. Other engines pass over it.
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
    // Vite has put its list of files before the hint, which counts only at the very top.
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
