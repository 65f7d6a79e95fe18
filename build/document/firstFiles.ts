import { normalizePath, type Rolldown } from 'vite'

/** The first tab in its most common form, which imports everything that the other forms share. */
const firstTab = ['views/homes/home/home.vue', 'views/homes/home/parts/home1/Home1.vue']
const entry = 'main.ts'
const pathOf = (file: string) => `${normalizePath(process.cwd())}/src/${file}`

/** The entry names the pages' files and the release, and the first tab is a page itself. */
const changesOften = /\/(package\.json|src\/(main|release)\.ts|src\/views\/homes\/home\/.+)$/

/**
 * Puts the first tab into three files instead of dozens of small ones. When a file changes, it gets
 * a new name, and so does every file that contains that name. Nearly all files import `app`, so it
 * contains nothing that changes with a page or a release. After an update, a phone then downloads
 * only a few files again.
 */
export function firstFiles(): Rolldown.CodeSplittingOptions {
  let app: Set<string> | undefined
  return {
    groups: [
      {
        debugName: 'app',
        name: (id, modules) => ((app ??= appModules(modules)).has(id) ? 'app' : null),
        priority: 1,
      },
      // The larger parts are in folders, and their index loads them when they are needed.
      { name: 'demo-phone', test: /\/demo\/phone\/(\w+|\w+\/index)\.ts$/, priority: 1 },
      { name: 'first-tab', test: (id) => firstTab.map(pathOf).includes(id) },
    ],
  }
}

function appModules(modules: Rolldown.ChunkingContext) {
  const found = new Set([entry, ...firstTab].map(pathOf))
  // The loop also visits what it adds. It skips packages: the bundler adds what is used of them.
  for (const id of found)
    for (const part of modules.getModuleInfo(id)?.importedIds ?? [])
      if (!part.includes('/node_modules/')) found.add(part)
  return new Set([...found].filter((id) => !changesOften.test(id)))
}
