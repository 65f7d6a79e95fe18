import type { Id } from '@/store/types'

/** A chapter, a knowledge point of it, or a point under that. */
export interface KnowledgeNode {
  id: Id
  knowledgeName: string
  questionNum?: Id | null
  answerNum?: Id | null
  rightNum?: Id | null
  /** The learner's last practice stopped here. */
  isLastAnswer?: boolean | null
  answerId?: Id | null
  /** Its children, once they have come. This and what follows is the tree's own. */
  knows?: KnowledgeNode[]
  open?: boolean
  isLoading?: boolean
}

/** A service may write it as a text, "0" too. */
const count = (sent?: Id | null) => Number(sent) || 0

/** Right answers among all questions, answered or not: in percent, to two decimals. */
export const accuracyOf = ({ answerNum, rightNum, questionNum }: KnowledgeNode) =>
  count(answerNum) ? Math.round((count(rightNum) * 10_000) / (count(questionNum) || 1)) / 100 : 0

const isDone = ({ answerNum, questionNum }: KnowledgeNode) =>
  count(answerNum) > 0 && count(answerNum) === count(questionNum)

/** Its questions may also be answered in papers, or point by point. That leaves no attempt here. */
export const isUnderWay = (node: KnowledgeNode) =>
  Boolean(node.answerId) && count(node.answerNum) > 0 && !isDone(node)

export function actionOf(node: KnowledgeNode) {
  if (isDone(node)) return '重做'
  return isUnderWay(node) ? '继续' : '做题'
}

/**
 * New figures for nodes that may be there already. An unfolded one stays the same, so that its
 * children find it; a folded one forgets them.
 */
export const renewed = (fresh: KnowledgeNode[], known: KnowledgeNode[] = []) =>
  fresh.map((node) => {
    const same = known.find(({ id }) => id == node.id)
    return same?.open || same?.isLoading ? Object.assign(same, node) : node
  })

/** The children go to the node itself, so those of a tree that was loaded anew show nowhere. */
export async function toggle(
  node: KnowledgeNode,
  childrenOf: (node: KnowledgeNode) => Promise<KnowledgeNode[] | undefined>,
) {
  if (node.isLoading) return
  if (!node.knows) {
    node.isLoading = true
    node.knows = await childrenOf(node).finally(() => (node.isLoading = false))
  }
  node.open = !node.open
}
