import { basename } from 'node:path'
import type { Plugin, Rolldown } from 'vite'

const source =
  /url\("?data:font\/woff2;[^,]*,([^")]+)"?\) ?format\("woff2"\)(?:,url\([^)]*\) ?format\("woff"\))?/

const iconRule = /\.van-icon-([\w-]+):+before\{content:[^}]*\}/g

/**
 * The UI kit embeds its icon font in its style sheet, which the first page waits for. As a separate
 * file, the font is only downloaded when one of its icons shows. Rules for single icons are
 * dropped, unless a part of the kit names the icon.
 */
export function iconFont(): Plugin {
  return {
    name: 'icon-font',
    apply: 'build',
    enforce: 'post',
    generateBundle(_options, bundle) {
      let wasFound = false
      const words = new Set(Object.values(bundle).flatMap(wordsOfKit))

      for (const file of Object.values(bundle)) {
        if (file.type !== 'asset' || !file.fileName.endsWith('.css')) continue
        const used = String(file.source).replace(iconRule, (rule, name: string) =>
          words.has(name) ? rule : '',
        )
        file.source = used.replace(source, (_text, font: string) => {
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

function wordsOfKit(file: Rolldown.OutputAsset | Rolldown.OutputChunk) {
  const modules = file.type === 'chunk' ? Object.entries(file.modules) : []
  const code = modules.filter(([id]) => id.includes('/vant/')).map(([, module]) => module.code)
  return code.join().match(/(?<=[`'"])[a-z\d-]+(?=[`'"])/g) ?? []
}
