import { copy } from '../copy'
import { toast } from '../feedback'
import { plugin } from '../plugins'
import { shareLink, type SharedLink, type ShareScene } from './share'

/**
 * Shares a link. Many browsers cannot, and WeChat's own menu would share the page's address, which
 * names neither the sharer nor the school: there, the learner gets the link to paste.
 */
export const passOn = (scene: ShareScene, link: SharedLink) =>
  shareLink(scene, link).catch(() =>
    plugin('share')
      ? toast('分享失败', { duration: 2000 })
      : copy(link.href, '链接已复制，粘贴给好友即可'),
  )
