import type { GuideItem } from '@/domain/exam/timeAxis'
import type { Id } from '@/store/types'

interface GuideTopic extends GuideItem {
  children: GuideItem[]
}

/** Topics with what belongs to each. There is no third level: items below a child are left out. */
export function guideTree(items: GuideItem[]): GuideTopic[] {
  const below = (id: Id) => items.filter(({ parentId }) => parentId == id)
  return below(0).map((topic) => ({ ...topic, children: below(topic.itemId) }))
}
