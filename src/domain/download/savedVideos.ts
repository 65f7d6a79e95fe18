import type { Chapter } from '@/domain/course/chapter'
import { useRootStore } from '@/store'

type HasVideo = Pick<Chapter, 'videoId' | 'ccVideoId'>

/** What players and learning records call a saved file. */
export const savedDefinition = 'HD'

/** What the lists know a chapter's video by. Empty for a chapter without one. */
export const videoKey = (chapter: HasVideo) => chapter.videoId || chapter.ccVideoId || ''

export const isSameVideo = (one: HasVideo, other: HasVideo) =>
  Boolean(one.videoId && one.videoId == other.videoId) ||
  Boolean(one.ccVideoId && one.ccVideoId == other.ccVideoId)

export const isSaved = (chapter: HasVideo) =>
  useRootStore().downloadIdArr.includes(videoKey(chapter))

/** The finished download of a chapter. Its `videoPath` is what a player is given. */
export const savedVideo = (chapter: HasVideo) =>
  useRootStore().downloadArr.find((item) => isSameVideo(item, chapter))
