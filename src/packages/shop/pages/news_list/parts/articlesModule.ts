/*
 * Supplies the news page with banners, category tabs and the articles of the active tab. The
 * list's request drives everything: it also starts the banners and tabs, then picks its source by
 * the active tab.
 */
import { ref } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import {
  getArticleBannerList,
  getArticleCategoryList,
  getArticleHotList,
  getArticleList,
} from '@/domain/shop/article/calls'
import { shopPages } from '@/request/shop/callShop'
import { definePageModule, pagePath } from '@/platform/pages'
import { loadable } from '@/request/load/loadable'
import type { Id } from '@/store/types'

export const articlePath = (id: Id) => pagePath('/packages/shop/pages/news_details/index', { id })

/**
 * This tab is added here and does not come from the shop. Its id of 0 selects `hotArticles`
 * instead of a category.
 */
const hotTab = { id: 0 as Id, name: '热门' }

/** The shop sends them all at once. */
async function hotArticles() {
  const rows = (await getArticleHotList()).data?.list ?? []
  // The total equals the rows at hand, so 12 articles give a total of 12 and leave nothing to
  // fetch.
  return { rows, total: rows.length }
}

export const articlesModule = definePageModule('articlesModule', () => {
  const banners = loadable(getArticleBannerList, {
    read: ({ data }) =>
      data?.list?.map(({ id, imageInput = '' }) => ({
        blannerUrl: imageInput,
        toPath: articlePath(id),
      })),
    initial: [],
  })
  const navList = loadable(getArticleCategoryList, {
    // The hot tab stays first, and remains alone if the shop sends no categories.
    read: ({ data }) => [hotTab, ...(data?.list ?? [])],
    initial: [hotTab],
  })

  const active = ref(hotTab.id)
  const ofCategory = shopPages((paging) => getArticleList(active.value, paging))
  const list = usePagedList(
    (wanted) => {
      // Load these with the list, and retry them with every later request until they have loaded.
      for (const part of [banners, navList])
        if (['loading', 'failed'].includes(part.state)) void part.load()
      return active.value === hotTab.id ? hotArticles() : ofCategory(wanted)
    },
    { size: 8 },
  )

  function tabSelect(id: Id) {
    // Set this before the restart, because the request reads it to choose the source.
    active.value = id
    void list.restart({ clear: true })
  }
  return { banners, navList, active, list, tabSelect }
})
