import type { GuideItem } from '@/domain/exam/timeAxis'
import type { Id } from '@/store/types'

interface GuideTopic extends GuideItem {
  children: GuideItem[]
}

/** Groups the items by topic. There is no third level, so this drops any items below a child. */
export function guideTree(items: GuideItem[]): GuideTopic[] {
  const below = (id: Id) => items.filter(({ parentId }) => parentId == id)
  return below(0).map((topic) => ({ ...topic, children: below(topic.itemId) }))
}
