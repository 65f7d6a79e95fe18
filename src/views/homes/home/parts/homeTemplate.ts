import { ref } from 'vue'
import { tabBar } from '@/platform/tabBar'
import { quiet } from '@/request/calls'
import { useRootStore } from '@/store'
import { getHomeTemplate as askForTemplate, getHomeTemplateById } from './homeApi'
import type { HomeTemplate } from './homeTypes'

const defaultTemplate: HomeTemplate = { pageUrl: '/views/homes/home1/home1' }

/** The template in force. It brings the colours of the whole app with it. */
export function homeTemplate() {
  const store = useRootStore()
  const template = ref<HomeTemplate>()
  /** The last answer named none, and there was none before. */
  const templateRefused = ref(false)
  /** A designed page that stands in for the school's template. */
  const themePageId = ref<string>()

  async function load() {
    if (themePageId.value) {
      const data = { themePageId: themePageId.value }
      const answer = await getHomeTemplateById(data, quiet)
      template.value = (answer.code === 200 && answer.data) || defaultTemplate
    } else {
      const answer = await askForTemplate({ terminalType: '2' }, quiet)
      if (answer.code === 200) template.value = answer.data ?? defaultTemplate
    }
  }

  async function getHomeTemplate() {
    await load()
    templateRefused.value = !template.value
    if (!template.value) return
    if (template.value.themeColor) store.setThemeName(template.value.themeColor)
    colourTabBar(store.themeName, store.themeColor)
  }

  return { template, templateRefused, themePageId, getHomeTemplate }
}

/** The tabs 4 and 5 carry the pictures 5 and 4. */
const pictures = [1, 2, 3, 5, 4]

function colourTabBar(themeName: string, themeColor?: string) {
  tabBar.items.forEach((item, index) => {
    item.selectedIconPath = `static/img/tabbar/${themeName}/tab${pictures[index]}_sel.png`
  })
  if (themeColor) tabBar.selectedColor = themeColor
}
