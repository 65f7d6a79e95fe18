/*
 * Supplies a lesson's slides, 20 seconds each, and the comments that float over its video.
 * Comments are kept per video, starting from a common set.
 */
import type { BarrageItem, KnowledgePoint } from '../../../src/platform/vendors/ccView'

/** The slides of the lesson. */
export const knowledgePoints: KnowledgePoint[] = [
  '学习目标',
  '基本概念',
  '核心考点',
  '典型例题',
  '易错提醒',
  '本节小结',
].map((name, place) => ({ name, startTime: place * 20, endTime: (place + 1) * 20 }))

const ofOthers: [second: number, content: string, color?: string][] = [
  [3, '打卡第 12 天'],
  [6, '老师讲得很清楚', '#ffd43b'],
  [24, '这个定义去年考过'],
  [44, '重点来了，记笔记', '#51cf66'],
  [47, '二刷终于听懂了'],
  [66, '排除法真好用'],
  [85, '上次就错在这里', '#4fb0ff'],
  [108, '一起上岸'],
]

const barrages = new Map<string, BarrageItem[]>()

/**
 * The first call stores a fresh list and later calls return that same one, so what a caller adds
 * stays with this video. Second 3 becomes 3000 milliseconds.
 */
export function barrageOf(videoId: string) {
  const items =
    barrages.get(videoId) ??
    ofOthers.map(([second, content, color = '#ffffff']) => ({ content, color, pt: second * 1000 }))
  barrages.set(videoId, items)
  return items
}
