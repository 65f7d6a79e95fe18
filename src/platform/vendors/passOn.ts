import { toast } from '../feedback'
import { plugin } from '../plugins'
import { isWeChat } from '../system'
import { shareLink, type SharedLink, type ShareScene } from './share'

/** Many browsers cannot share at all. WeChat's leaves it to its own menu. */
function whyNotShared() {
  if (plugin('share') || 'share' in navigator) return '分享失败'
  return isWeChat() ? '请点击右上角“…”分享' : '请在App内分享'
}

/** Shares a link, and tells the learner if that fails. */
export const passOn = (scene: ShareScene, link: SharedLink) =>
  shareLink(scene, link).catch(() => toast(whyNotShared(), { duration: 2000 }))
