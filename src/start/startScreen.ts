import { topPage } from '@/platform/pages'
import { router } from '@/platform/pages/router'

/** The mark that index.html shows at once stands until the first page has something to show. */
export async function endStartScreen() {
  await router.isReady()
  await topPage()?.drawn
  document.getElementById('starting')?.remove()
}
