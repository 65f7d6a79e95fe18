import type { Component } from 'vue'
import type { PageDefinition } from '@/pages'

/**
 * Every page lies in the source tree where its path says. What belongs to a page alone stands
 * beside it in a folder `parts`.
 */
const files = import.meta.glob<{ default: Component }>([
  '/src/views/**/*.vue',
  '/src/packages/**/*.vue',
  '/src/pages/**/*.vue',
  '!**/parts/**',
])

const notBuilt = () => import('./PageNotBuilt.vue')

export async function loadPage(definition: PageDefinition): Promise<Component> {
  return (await (files[`/src${definition.path}.vue`] ?? notBuilt)()).default
}
