/*
 * Describes a system notice, of which only the `id` is certain.
 */
import type { Id } from '@/store/types'

export interface SystemNotice {
  id: Id
  noticeTitle?: string
  sendTime?: string
  /** HTML. */
  noticeContent?: string
  noticeFiles?: unknown
}
