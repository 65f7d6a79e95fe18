/*
 * Every text has a wording for a missing answer.
 */
import type { PracticeRank, PracticeResult, PracticeStatis } from '@/platform/live/liveSdk'

/* The room's answer about a quiz as text. */

export function resultText(result?: PracticeResult) {
  // 0 picks the wrong verdict and 1 the right one. A missing result becomes NaN, which picks none.
  const verdict = ['，回答错误', '，回答正确'][Number(result?.answerResult ?? NaN)]
  return `答案已提交${verdict ?? ''}`
}

/**
 * `||` also catches an empty list, which joins to ''.
 */
export const statisticsText = (statistics?: PracticeStatis) =>
  statistics?.options?.map(({ index, count }) => `${index ?? ''}：${count ?? 0}人`).join('\n') ||
  '暂无统计信息'

export const rankingText = (rank?: PracticeRank) =>
  rank?.ranking
    ?.map(({ viewerName }, place) => `第${place + 1}名 ${viewerName ?? ''}`)
    .join('\n') || '暂无排名'
