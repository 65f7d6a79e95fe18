import { pause } from '@/util/pause'
import { attempt } from '../storage/attempt'
import { dropStill } from '../storage/stillPicture'
import { isIos, isWeChat } from '../system'

/** It names the address, so that a link which opens after a lost second load keeps its own query. */
const key = () => `secondLoad ${location.href}`
const patience = 3000

/** The query of the link that the page was opened with, if this is its second load. */
export const firstQuery = attempt(() => sessionStorage.getItem(key())) ?? undefined
const forget = () => void attempt(() => sessionStorage.removeItem(key()))
forget()

/**
 * On an iPhone, WeChat's "…" copies and shares the address of the last load, whatever the page has
 * made of it since. A token in it would sign friends in as the sharer, so load the page once more
 * at its present address, and hand the link's query on. If that takes too long, the start goes on.
 */
export async function loadWithoutToken(query: string) {
  if (firstQuery !== undefined || !isIos() || !isWeChat()) return
  if (!attempt(() => (sessionStorage.setItem(key(), query), true))) return
  // Without a query in the address, the start would show the picture of the phone's former member.
  dropStill()
  location.replace(location.href)
  await pause(patience)
  window.stop()
  forget()
}
