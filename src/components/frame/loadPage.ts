import type { Component } from 'vue'
import { entryPage, type PageDefinition } from '@/pages'

/** Where the code of all pages lies is a long list, which the first tab does not wait for. */
export const loadPageList = () => import('./pageFiles')

/** Even code that is there takes `import()` a frame to hand over, too long for a tap on a tab. */
export const loadedTabs = new Map<string, Component>()

export async function loadPage({ path, tab }: PageDefinition): Promise<Component> {
  const component = await importPage(path)
  if (tab) loadedTabs.set(path, component)
  return component
}

async function importPage(path: string): Promise<Component> {
  // The frame fetches pages and knows nothing of them. The first is named, to come with the app.
  // oxlint-disable-next-line no-restricted-imports
  if (path === entryPage) return (await import('@/views/homes/home/home.vue')).default
  const { pageFiles } = await loadPageList()
  return (await pageFiles[`/src${path}.vue`]!()).default
}
