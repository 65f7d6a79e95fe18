import { readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { parseSync } from 'vite'

/** Fails for an exported name that no other file uses. */
const files = ['src', 'demo', 'tests', 'build', '.'].flatMap((folder) =>
  readdirSync(folder, { recursive: folder !== '.', encoding: 'utf8' })
    .filter((file) => /\.(ts|js|vue)$/.test(file))
    .map((file) => join(folder, file)),
)
const modules = new Map(files.map((file) => [file, readModule(file)]))

function readModule(file: string) {
  const source = readFileSync(file, 'utf8')
  const scripts = [...source.matchAll(/<script[^>]*>(.*?)<\/script>/gs)].map(([, text]) => text)
  const text = file.endsWith('.vue') ? scripts.join('\n') : source
  const { staticImports, staticExports, dynamicImports } = parseSync('module.ts', text).module
  const exported = staticExports.flatMap(({ entries }) => entries)
  return { text, staticImports, dynamicImports, exported }
}

/** Finds the project's own file that another one imports. */
function fileOf(request: string, importer: string) {
  const path = request.startsWith('.')
    ? join(dirname(importer), request)
    : request.replace(/^@\//, 'src/').replace(/^@tests\//, 'tests/')
  return [path, `${path}.ts`, `${path}/index.ts`].find((file) => modules.has(file))
}

// The build adds an import of this to each icon.
const taken = new Set(['src/components/picture/drawIcon.ts drawIcon'])

function take(names: string[], request: string, importer: string) {
  const file = fileOf(request, importer)
  if (!file) return
  for (const name of names) taken.add(`${file} ${name}`)
  // The names may come from a file that this one exports as a whole.
  for (const { moduleRequest, importName } of modules.get(file)!.exported)
    if (moduleRequest && !importName.name) take(names, moduleRequest.value, file)
}

for (const [file, { text, staticImports, dynamicImports, exported }] of modules) {
  /**
   * If a file imports another one as a whole, every name that occurs in its text counts as used.
   */
  const takeWhole = (request: string) => take(text.split(/\W+/), request, file)

  for (const { moduleRequest, entries } of staticImports)
    for (const { importName } of entries)
      if (importName.name) take([importName.name], moduleRequest.value, file)
      else if (importName.kind !== 'Default') takeWhole(moduleRequest.value)
  for (const { moduleRequest } of dynamicImports)
    takeWhole(text.slice(moduleRequest.start + 1, moduleRequest.end - 1))
  for (const { moduleRequest, importName } of exported)
    if (moduleRequest && importName.name) take([importName.name], moduleRequest.value, file)
}

/**
 * These folders may export unused names: some were agreed with others, and some are for future
 * journeys.
 */
const mayWait = /^(src\/unused|tests\/browser)\//

const untaken = [...modules].flatMap(([file, { exported }]) =>
  exported
    .flatMap(({ exportName }) => exportName.name ?? [])
    .filter((name) => !mayWait.test(file) && !taken.has(`${file} ${name}`))
    .map((name) => `  ${name}  in ${file}`),
)
if (untaken.length > 0) {
  console.error(`Exported, though no other file uses it:\n${untaken.join('\n')}`)
  process.exit(1)
}
