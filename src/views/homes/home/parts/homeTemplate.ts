import { watch } from 'vue'
import { tabBar } from '@/platform/tabBar'
import { silent } from '@/request/calls'
import { isGood } from '@/request/failure'
import { loadable } from '@/request/loadable'
import { useRootStore } from '@/store'
import { getHomeTemplate, getHomeTemplateById } from './homeApi'
import type { HomeTemplate } from './homeTypes'

const defaultTemplate: HomeTemplate = { pageUrl: '/views/homes/home1/home1' }

/** A designed page that cannot be had gives way to the first template. */
async function getDesignedPage(themePageId: string) {
  const answer = await getHomeTemplateById({ themePageId }, silent)
  return isGood(answer) ? answer : { code: 200, data: defaultTemplate }
}

/** The template in force. It brings the colours of the whole app with it. */
export function homeTemplate(themePageId?: string) {
  const store = useRootStore()
  const template = loadable(
    () =>
      themePageId ? getDesignedPage(themePageId) : getHomeTemplate({ terminalType: '2' }, silent),
    { read: ({ data }) => data ?? defaultTemplate, isEmpty: () => false },
  )

  watch(
    () => template.content,
    (chosen) => {
      if (!chosen) return
      if (chosen.themeColor) store.setThemeName(chosen.themeColor)
      colourTabBar(store.themeName, store.themeColor)
    },
    { flush: 'sync' },
  )
  return template
}

/** The tabs 4 and 5 carry the pictures 5 and 4. */
const pictures = [1, 2, 3, 5, 4]

function colourTabBar(themeName: string, themeColor?: string) {
  tabBar.items.forEach((item, index) => {
    item.selectedIconPath = `static/img/tabbar/${themeName}/tab${pictures[index]}_sel.png`
  })
  if (themeColor) tabBar.selectedColor = themeColor
}
