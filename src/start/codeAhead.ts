import { watch } from 'vue'
import { loadPage, loadPageList } from '@/components/frame/loadPage'
import { pages } from '@/pages'
import { topPage } from '@/platform/pages'

/** In milliseconds after the first page, whose own requests and pictures come first. */
const listAfter = 800
const tabsAfter = 3000

/**
 * Loads what the next tap will probably need. Failures do not matter: the tap will load it again,
 * and report a failure itself.
 */
export function fetchCodeAhead() {
  setTimeout(() => loadPageList().catch(() => {}), listAfter)
  setTimeout(async () => {
    // Check marks and stars come from the UI kit's font. Before it loads, they are empty boxes.
    if (navigator.onLine) document.fonts.load('1em vant-icon').catch(() => {})
    for (const tab of pages.filter((page) => page.tab)) {
      await untilTabShows()
      if (navigator.onLine) await loadPage(tab).catch(() => {})
    }
  }, tabsAfter)
}

/**
 * Other pages have no tabs to tap, and what they need themselves would wait behind dozens of files.
 */
async function untilTabShows() {
  while (!topPage()?.definition.tab)
    await new Promise((resolve) => watch(topPage, resolve, { once: true }))
}
