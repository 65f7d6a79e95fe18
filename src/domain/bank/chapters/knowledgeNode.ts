import type { Id } from '@/store/types'

/** A chapter, one of its knowledge points, or a point below that. */
export interface KnowledgeNode {
  id: Id
  knowledgeName: string
  questionNum?: Id | null
  answerNum?: Id | null
  rightNum?: Id | null
  /** Whether the learner's last practice stopped here. */
  isLastAnswer?: boolean | null
  answerId?: Id | null
  /** The children, once they have loaded. The service does not send this field or those below. */
  knows?: KnowledgeNode[]
  open?: boolean
  isLoading?: boolean
}

/** The service may send a count as a text, even "0". */
const count = (sent?: Id | null) => Number(sent) || 0

/**
 * The share of right answers among all questions, answered or not, in percent with two decimals.
 */
export const accuracyOf = ({ answerNum, rightNum, questionNum }: KnowledgeNode) =>
  count(answerNum)
    ? Math.min(100, Math.round((count(rightNum) * 10_000) / (count(questionNum) || 1)) / 100)
    : 0

/** A chapter that has lost questions since may have more answers than questions. */
const isDone = ({ answerNum, questionNum }: KnowledgeNode) =>
  count(answerNum) > 0 && count(answerNum) >= count(questionNum)

/**
 * Checks for an attempt too: the learner may have answered the questions in papers or in single
 * points, which leaves no attempt here.
 */
export const isUnderWay = (node: KnowledgeNode) =>
  Boolean(node.answerId) && count(node.answerNum) > 0 && !isDone(node)

export function actionOf(node: KnowledgeNode) {
  if (isDone(node)) return '重做'
  return isUnderWay(node) ? '继续' : '做题'
}

/**
 * Takes new figures for nodes that may exist already. An unfolded node stays the same object, so
 * that its children find it. A folded one drops its children.
 */
export const renewed = (fresh: KnowledgeNode[], known: KnowledgeNode[] = []) =>
  fresh.map((node) => {
    const same = known.find(({ id }) => id == node.id)
    return same?.open || same?.isLoading ? Object.assign(same, node) : node
  })

/**
 * Stores the children in the node itself. If the tree has been reloaded since, they show nowhere.
 */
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
