import type { Chapter } from '@/domain/course/chapter'

/** Says what has begun or ended by itself, for those who do not see it. */
export const spokenState = (chapter: Chapter | undefined, isAtEnd: boolean) =>
  isAtEnd ? '播放完毕' : chapter ? `正在播放：${chapter.chapterName}` : ''
