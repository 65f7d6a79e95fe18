/*
 * Puts a page on the app's real stack and runs a setup with that page provided, without mounting a
 * component.
 */
import { createApp } from 'vue'
import { findPage } from '@/pages'
import type { Query } from '@/platform/pages'
import { pageKey } from '@/platform/pages/hooks'
import { open, removeCovered, topPage } from '@/platform/pages/stack'

/** Runs a setup inside an opened page, which the test can close. */
export async function onOpenPage<Made>(setup: () => Made, query: Query = {}) {
  const definition = findPage('/packages/home/pages/news/news')!
  await open('push', { definition, fullPath: definition.path, query, position: 0 })
  const page = topPage()!
  // Inside runWithContext, inject finds the page although no component is being set up.
  const made = createApp({}).provide(pageKey, page).runWithContext(setup)
  return { made, close: () => removeCovered(page) }
}
