import { toast } from '../feedback'
import { shareLink, type SharedLink, type ShareScene } from './share'

/** Shares a link, and tells the learner if that fails. */
export const passOn = (scene: ShareScene, link: SharedLink) =>
  shareLink(scene, link).catch(() => toast('分享失败', { duration: 2000 }))
