import type { Component } from 'vue'
import { entryPage, type PageDefinition } from '@/pages'

type PageFile = () => Promise<{ default: Component }>

interface PageFiles {
  /** The first page, which is part of the app's first files. */
  entry: PageFile
  /** The list of all pages is long, so the first tab does not wait for it. */
  list: () => Promise<{ pageFiles: Record<string, PageFile> }>
}

let files: PageFiles

/** The start passes in where the pages are, so the frame does not have to import them. */
export const findPagesBy = (given: PageFiles) => void (files = given)

export const loadPageList = () => files.list()

/** `import()` takes a frame even for code that is there, which is too long for a tap on a tab. */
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
