import { createRequire } from 'node:module'
import type { Plugin } from 'vite'

interface Size {
  width?: number
  height?: number
}
interface IconSet extends Size {
  icons: Record<string, Size & { body: string }>
}

const load = createRequire(import.meta.url)
const mark = /<i\s+data-icon="([\w-]+)\/([\w-]+)"\s*><\/i\s*>/g
const inText = 'class="icon" aria-hidden="true"'

/** For pages without Vue: `<i data-icon="ph/x"></i>` becomes that icon, as large as the text. */
export const inlineIcons = (): Plugin => ({
  name: 'inline-icons',
  transformIndexHtml: {
    order: 'pre',
    handler: (html) => html.replace(mark, (_mark, set: string, name: string) => svgOf(set, name)),
  },
})

export function svgOf(setName: string, name: string, attributes = inText) {
  const set: IconSet = load(`@iconify-json/${setName}/icons.json`)
  const icon = set.icons[name]
  if (!icon) throw new Error(`There is no icon ${setName}/${name}`)
  // An icon's own size comes before that of its set, and 16 fills what both leave out. If only the
  // set gives a width, say 256, the box is `0 0 256 16`.
  const { width = set.width ?? 16, height = set.height ?? 16, body } = icon
  return `<svg ${attributes} viewBox="0 0 ${width} ${height}">${body}</svg>`
}
