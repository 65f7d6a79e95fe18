/*
 * Loads the help types and the hot list for one page.
 */
import { getHelpTypes, hotHelpNewsList } from '@/domain/help/help'
import { definePageModule } from '@/platform/pages'
import { loadable } from '@/request/load/loadable'

export const helpModule = definePageModule('helpModule', () => {
  const list = loadable(getHelpTypes, { initial: [] })
  const hotList = loadable(hotHelpNewsList, { initial: [] })
  return {
    list,
    hotList,
    async loadData() {
      await list.load()
      // Starts after the first load has finished, so the two requests do not overlap.
      await hotList.load()
    },
  }
})
