import type { Plugin } from 'vite'
import { svgOf } from './inlineIcons.ts'

const prefix = '~picture/'

/**
 * `import rocket from '~picture/rocket'` gives the address of that illustration. It is a separate
 * file, so a long page only downloads it when it comes into view.
 */
export const pictureFiles = (): Plugin => ({
  name: 'picture-files',
  resolveId: (id) => (id.startsWith(prefix) ? `\0${id}` : undefined),
  load(id) {
    if (!id.startsWith(`\0${prefix}`)) return
    const name = id.slice(prefix.length + 1)
    const source = svgOf('fluent-emoji-flat', name, 'xmlns="http://www.w3.org/2000/svg"')
    if (this.environment.mode !== 'build')
      return `export default "data:image/svg+xml,${encodeURIComponent(source)}"`
    const file = this.emitFile({ type: 'asset', name: `${name}.svg`, source })
    return `export default import.meta.ROLLUP_FILE_URL_${file}`
  },
})
