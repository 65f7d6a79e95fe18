import { existsSync, readFileSync } from 'node:fs'
import { SourceMap } from 'node:module'
import { join } from 'node:path'
import { filesIn } from '../../build/filesIn'
import { tooNewInScript } from './inScript'
import { tooNewInStyle } from './inStyle'
import { unmixable } from './unmixable'

export interface Finding {
  feature: string
  /** The source file of a script, or the built file and the rule of a style. */
  place: string
  /** The fills only work in the app's own window, not in workers or shipped pages. */
  getsFills?: boolean
}

const withoutFills = /^(hybrid\/|sw\.js|assets\/worker-)|\.html$/

/**
 * Finds everything in a built app that is newer than the floor: in its own code, its packages,
 * workers and pages.
 */
export function tooNewInBuild(folder: string): Finding[] {
  const parts = filesIn(folder)
    .filter((file) => /\.(js|css|html)$/.test(file) && !file.startsWith('assets/fills-'))
    .flatMap((file) => partsOf(file, readFileSync(join(folder, file), 'utf8')))
  const sheets = parts.filter(({ isStyle }) => isStyle)
  const scripts = parts.filter(({ isStyle }) => !isStyle)
  if (sheets.length === 0 || scripts.length === 0) throw new Error(`${folder} holds no built app`)

  return [
    ...sheets.flatMap(({ text, file }) => inStyle(text, file)),
    ...scripts.flatMap(({ text, file }) => inScript(text, file, join(folder, `${file}.map`))),
    ...unmixable(sheets.map(textOf), scripts.map(textOf)).map((name) => ({
      feature: 'color-mix()',
      place: `${name}, which is set in a way that build/mixedColours.ts cannot follow`,
    })),
  ]
}

const textOf = ({ text }: { text: string }) => text

function partsOf(file: string, text: string) {
  if (!file.endsWith('.html')) return [{ file, text, isStyle: file.endsWith('.css') }]
  return [...text.matchAll(/<(script|style)\b[^>]*>(.*?)<\/\1>/gs)].map(([, tag, inner]) => ({
    file,
    text: inner!,
    isStyle: tag === 'style',
  }))
}

const inStyle = (css: string, file: string) =>
  tooNewInStyle(css).map(({ feature, rule }) => ({ feature, place: `${file} ${rule}` }))

function inScript(code: string, file: string, mapFile: string) {
  const uses = tooNewInScript(code)
  const hasMap = uses.length > 0 && existsSync(mapFile)
  const map = hasMap ? new SourceMap(JSON.parse(readFileSync(mapFile, 'utf8'))) : undefined
  return uses.map(({ feature, offset }) => {
    const lines = code.slice(0, offset).split('\n')
    const entry = map?.findEntry(lines.length - 1, lines.at(-1)!.length)
    const source = entry && 'originalSource' in entry ? entry.originalSource : file
    const place = source.replace(/^.*?(?=node_modules\/|src\/)/, '')
    return { feature, place, getsFills: !withoutFills.test(file) }
  })
}
