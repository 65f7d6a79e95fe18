import type { Chapter } from '@/domain/course/chapter'
import { useRootStore } from '@/store'

type HasVideo = Pick<Chapter, 'videoId' | 'ccVideoId'>

/** The name of a saved file's definition, for players and learning records. */
export const savedDefinition = 'HD'

/** The key of a chapter's video in the lists. Empty for a chapter without one. */
export const videoKey = (chapter: HasVideo) => chapter.videoId || chapter.ccVideoId || ''

export const isSameVideo = (one: HasVideo, other: HasVideo) =>
  Boolean(one.videoId && one.videoId == other.videoId) ||
  Boolean(one.ccVideoId && one.ccVideoId == other.ccVideoId)

export const isSaved = (chapter: HasVideo) =>
  useRootStore().downloadIdArr.includes(videoKey(chapter))

/** The finished download of a chapter. Give its `videoPath` to a player. */
export const savedVideo = (chapter: HasVideo) =>
  useRootStore().downloadArr.find((item) => isSameVideo(item, chapter))
