import { watch } from 'vue'
import { loadPage, loadPageList } from '@/components/frame/loadPage'
import { pages } from '@/pages'
import { topPage } from '@/platform/pages'

/** In milliseconds after the first page, whose own answers and pictures have the line until then. */
const listAfter = 800
const tabsAfter = 3000

/** Fetches what the next tap will probably need. Who needs it asks again, and says when it is lost. */
export function fetchCodeAhead() {
  setTimeout(() => loadPageList().catch(() => {}), listAfter)
  setTimeout(async () => {
    // Ticks and stars are letters of the UI kit's font. On a slow line they would be empty boxes.
    if (navigator.onLine) document.fonts.load('1em vant-icon').catch(() => {})
    for (const tab of pages.filter((page) => page.tab)) {
      await untilTabShows()
      if (navigator.onLine) await loadPage(tab).catch(() => {})
    }
  }, tabsAfter)
}

/** No other page has a tab to tap, and its own taps would wait behind dozens of files. */
async function untilTabShows() {
  while (!topPage()?.definition.tab)
    await new Promise((resolve) => watch(topPage, resolve, { once: true }))
}
