/*
 * Mounts two small apps, each with its own open page at the same definition, and checks that one
 * module keeps separate state in each.
 */
import { createApp, h, ref } from 'vue'
import { expect, test } from 'vitest'
import { findPage } from '@/pages'
import { pageKey } from './hooks'
import { createOpenPage } from './openPage'
import { registerModuleCustom, definePageModule, usePageModule } from './pageModule'

const counter = definePageModule('counterModule', ({ query }) => {
  const count = ref(0)
  // Query values are texts: without Number, 0 plus '1' would become '01'.
  return { count, step: () => (count.value += Number(query.by)) }
})

/** Opens a page whose setup adds the module and whose part uses it. */
function openPage(by: string) {
  const definition = findPage('/packages/home/pages/news/news')!
  const page = createOpenPage({ definition, fullPath: '', query: { by }, position: 0 })
  let used!: { count: number; step: () => void }
  const part = {
    setup() {
      used = usePageModule(counter)
      return () => null
    },
  }
  const root = {
    setup() {
      // This must run before the part's setup, where usePageModule throws if the page has no such
      // module.
      registerModuleCustom(counter)
      return () => h(part)
    },
  }
  // Mounting runs both setups synchronously, so used is set before the return.
  createApp(root).provide(pageKey, page).mount(document.createElement('div'))
  return used
}

test('The same page open twice has two states', () => {
  const [first, second] = [openPage('1'), openPage('10')]
  first.step()
  second.step()
  expect([first.count, second.count]).toEqual([1, 10])
})
