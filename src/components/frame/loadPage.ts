import type { Component } from 'vue'
import { entryPage, type PageDefinition } from '@/pages'

type PageFile = () => Promise<{ default: Component }>

interface PageFiles {
  /** The first one, which comes with the app. */
  entry: PageFile
  /** Where all of them lie is a long list, which the first tab does not wait for. */
  list: () => Promise<{ pageFiles: Record<string, PageFile> }>
}

let files: PageFiles

/** The start hands in where the pages lie: the frame fetches them, and knows nothing of them. */
export const findPagesBy = (given: PageFiles) => void (files = given)

export const loadPageList = () => files.list()

/** Even code that is there takes `import()` a frame to hand over, too long for a tap on a tab. */
export const loadedTabs = new Map<string, Component>()

export async function loadPage({ path, tab }: PageDefinition): Promise<Component> {
  const component = await importPage(path)
  if (tab) loadedTabs.set(path, component)
  return component
}

async function importPage(path: string): Promise<Component> {
  if (path === entryPage) return (await files.entry()).default
  const { pageFiles } = await loadPageList()
  return (await pageFiles[`/src${path}.vue`]!()).default
}
