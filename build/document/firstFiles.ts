import type { Rolldown } from 'vite'

/** The first tab in its most common form, which brings along what all its forms are made of. */
const firstTab = ['views/homes/home/home.vue', 'views/homes/home/parts/home1/Home1.vue']
const entry = 'main.ts'
const pathOf = (file: string) => `${process.cwd()}/src/${file}`

/** The entry names the files of pages and the release, and the first tab is a page itself. */
const changesOften = /\/(package\.json|src\/(main|release)\.ts|src\/views\/homes\/home\/.+)$/

/**
 * Keeps the first tab in three files, where it would be dozens of small ones. A file that changes
 * gets a new name, and with it every file that names it. So nothing that changes with a page or a
 * release lies in `app`, which nearly all files import, and a phone fetches only a few anew.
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
      // Its larger parts are in folders, behind an index that fetches them when they are needed.
      { name: 'demo-phone', test: /\/demo\/phone\/(\w+|\w+\/index)\.ts$/, priority: 1 },
      { name: 'first-tab', test: (id) => firstTab.map(pathOf).includes(id) },
    ],
  }
}

function appModules(modules: Rolldown.ChunkingContext) {
  const found = new Set([entry, ...firstTab].map(pathOf))
  // What joins a set is visited too. Of packages only what is used comes along, by itself.
  for (const id of found)
    for (const part of modules.getModuleInfo(id)?.importedIds ?? [])
      if (!part.includes('/node_modules/')) found.add(part)
  return new Set([...found].filter((id) => !changesOften.test(id)))
}
