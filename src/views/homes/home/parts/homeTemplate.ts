import { watch } from 'vue'
import { silent } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { getHomeTemplate, getHomeTemplateById } from './homeApi'
import type { HomeTemplate } from './homeTypes'

const defaultTemplate: HomeTemplate = { pageUrl: '/views/homes/home1/home1' }

/** Replaces a designed page that fails to load with the first template. */
async function getDesignedPage(themePageId: string) {
  const answer = await getHomeTemplateById({ themePageId }, silent)
  return isGood(answer) ? answer : { code: 200, data: defaultTemplate }
}

/** The current template. It also sets the colours of the whole app. */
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
      if (chosen?.themeColor) store.setThemeName(chosen.themeColor)
    },
    { flush: 'sync' },
  )
  return template
}
