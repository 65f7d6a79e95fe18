import { topPage } from '../pages'
import { tell, type SharePayload } from '../pages/openPage'
import { plugin } from '../plugins'

export type ShareScene = 'WXSceneSession' | 'WXSenceTimeline'

export interface SharedLink {
  href: string
  title: string
  summary?: string
  imageUrl?: string
}

/**
 * Shares a link to a chat or the timeline. A browser shows its own share sheet, and this rejects
 * where it has none. Closing that sheet does not count as a failure.
 */
export async function shareLink(scene: ShareScene, link: SharedLink) {
  const share = plugin('share')
  if (share) return share.send(scene, link)
  if (!navigator.share) throw new Error('Nothing to share with here')
  try {
    await navigator.share({ url: link.href, title: link.title, text: link.summary })
  } catch (error) {
    if (!(error instanceof DOMException && error.name === 'AbortError')) throw error
  }
}

/** What the top page wants to share. A page that says nothing cannot be shared. */
function pageToShare(): Partial<SharePayload> | undefined {
  const page = topPage()
  return page && tell(page, 'share').at(-1)
}

/** The phone's own share menu asks for the page that is open at that moment. */
export const answerShareMenu = () => plugin('share')?.answerMenu(pageToShare)
