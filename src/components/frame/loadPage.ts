import type { Component } from 'vue'
import { entryPage, type PageDefinition } from '@/pages'

/** Where the code of all pages lies is a long list, which the first tab does not wait for. */
export const loadPageList = () => import('./pageFiles')

const notBuilt = () => import('./PageNotBuilt.vue')

export async function loadPage({ path }: PageDefinition): Promise<Component> {
  if (path === entryPage) return (await import('@/views/homes/home/home.vue')).default
  const { pageFiles } = await loadPageList()
  return (await (pageFiles[`/src${path}.vue`] ?? notBuilt)()).default
}
