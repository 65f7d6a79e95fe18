import type { Id } from '@/store/types'

export interface NewsItem {
  newsId: Id
  title: string
  /** A summary of the article in one line. */
  memo?: string | null
  picUrl?: string | null
  createTime?: string | null
  readNum?: Id | null
  /** The article itself, as HTML. */
  remark?: string | null
}
