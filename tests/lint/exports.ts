import { readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { parseSync } from 'vite'

/** Fails for a name that is exported, though no other file takes it. */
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

/** The project's own file behind the name by which another one imports it. */
function fileOf(request: string, importer: string) {
  const path = request.startsWith('.')
    ? join(dirname(importer), request)
    : request.replace(/^@\//, 'src/').replace(/^@tests\//, 'tests/')
  return [path, `${path}.ts`, `${path}/index.ts`].find((file) => modules.has(file))
}

// The build writes an import of this one into each icon.
const taken = new Set(['src/components/picture/drawIcon.ts drawIcon'])

function take(names: string[], request: string, importer: string) {
  const file = fileOf(request, importer)
  if (!file) return
  for (const name of names) taken.add(`${file} ${name}`)
  // They may come from a file that this one hands on as a whole.
  for (const { moduleRequest, importName } of modules.get(file)!.exported)
    if (moduleRequest && !importName.name) take(names, moduleRequest.value, file)
}

for (const [file, { text, staticImports, dynamicImports, exported }] of modules) {
  /** Of what it imports as a whole, a file takes each name that it writes anywhere. */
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

/** What was agreed and is unused stands here, and what journeys to come may need. */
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
