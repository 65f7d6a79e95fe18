import { basename } from 'node:path'
import type { Plugin } from 'vite'

const source =
  /url\("?data:font\/woff2;[^,]*,([^")]+)"?\) ?format\("woff2"\)(?:,url\([^)]*\) ?format\("woff"\))?/

/**
 * The UI kit's icon font comes inside its style sheet, which the first page waits for. As a file of
 * its own it is fetched once one of its icons shows.
 */
export function iconFont(): Plugin {
  return {
    name: 'icon-font',
    apply: 'build',
    enforce: 'post',
    generateBundle(_options, bundle) {
      let wasFound = false
      for (const file of Object.values(bundle)) {
        if (file.type !== 'asset' || !file.fileName.endsWith('.css')) continue
        file.source = String(file.source).replace(source, (_text, font: string) => {
          wasFound = true
          const reference = this.emitFile({
            type: 'asset',
            name: 'ui-icons.woff2',
            source: Buffer.from(font, 'base64'),
          })
          return `url(./${basename(this.getFileName(reference))}) format("woff2")`
        })
      }
      if (!wasFound) this.error('No style sheet holds the icon font in the form that is known')
    },
  }
}
