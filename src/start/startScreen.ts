import { topPage } from '@/platform/pages'
import { router } from '@/platform/pages/router'
import { waitForRelease } from '@/request/road/hold'
import { openInvitation } from '@/store/actions/invitation'
import { within } from '@/util/within'

const patience = 3000

/** Removes the start screen of index.html once the first page has something to show. */
export async function endStartScreen() {
  await router.isReady()
  await topPage()?.drawn
  // If a link leads to another school, the page still shows the old one until that school answers.
  if (openInvitation()) await within(patience, waitForRelease()).catch(() => {})
  for (const cover of document.querySelectorAll('#starting, #still')) cover.remove()
}

/** The start screen blames the network after a long wait. The time of this step does not count. */
export async function besideTheNetwork(step: () => Promise<void>) {
  dispatchEvent(new Event('startgoeson'))
  await step()
  dispatchEvent(new Event('startgoeson'))
}
