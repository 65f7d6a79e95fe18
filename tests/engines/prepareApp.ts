import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

/** Adds the walk's own script to the built page, before the page's first one. */
export function prepareApp(folder: string) {
  const file = join(folder, 'index.html')
  const script = readFileSync(new URL('inPage.js', import.meta.url), 'utf8')
  const page = readFileSync(file, 'utf8')
  writeFileSync(
    file,
    page.replace('<script', () => `<script>${script}</script><script`),
  )
}
