import { toast } from '@/platform/feedback'
import { withQuery } from '@/platform/pages'
import { shareLink, type SharedLink, type ShareScene } from '@/platform/vendors/share'
import { schoolSite } from '@/store/schoolSite'
import type { Id } from '@/store/types'

/** Where a page of the app stands on the school's web site. */
export const siteAddress = (path: string, query: Record<string, Id | null | undefined> = {}) =>
  withQuery(schoolSite() + path, query)

/** Shares a link, and says when that has failed. */
export const passOn = (scene: ShareScene, link: SharedLink) =>
  shareLink(scene, link).catch(() => toast('分享失败', { duration: 2000 }))
