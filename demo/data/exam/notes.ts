import { learnerOf } from './learners'
import type { Question } from './questions'

interface Note {
  question: Question
  content: string
  /** Written since the school started. The list of lecture notes also contains these. */
  isNew?: true
}

const thoughts = [
  '先排除说得太绝对的选项，剩下的再对照教材原文。',
  '这道题错了两次：把适用范围记反了，考前再看一遍。',
  '关键词在题干最后一句，读完再选。',
  '和上一节的概念容易混，画一张对比表就清楚了。\n定义、条件、例外各写一行。',
]

const byMember = new Map<number, Note[]>()

/** The newest come first. Anyone who has practised before has notes on some favourites. */
export function notesOf(member: { userId: number }) {
  if (!byMember.has(member.userId))
    byMember.set(
      member.userId,
      [...learnerOf(member).favourites.values()]
        .slice(0, 12)
        .map(({ question }, place) => ({ question, content: thoughts[place % thoughts.length]! })),
    )
  return byMember.get(member.userId)!
}
