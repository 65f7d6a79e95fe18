import type { Chapter } from '@/domain/course/chapter'
import { findSource, type ChapterSource } from '../start/findSource'

export interface FoundVideo extends ChapterSource {
  chapter: Chapter
  /** When its address was found. */
  foundAt: number
}

/** In milliseconds. No address ends sooner: a video that fails before has another reason. */
const shortestLife = 60_000

/** The address of a lesson that was left open overnight has expired. */
export const hasExpired = ({ isAliVideo, foundAt }: FoundVideo) =>
  isAliVideo && Date.now() - foundAt > shortestLife

/** Finds a new address for the video, in the same definition. */
export async function findAgain({ chapter, definitions, videoUrl }: FoundVideo) {
  const source = await findSource(chapter)
  if (!source) return undefined
  const chosen = definitions.find(({ playURL }) => playURL === videoUrl)?.value
  const definition = source.definitions.find(({ value }) => value === chosen)
  return { ...source, videoUrl: definition?.playURL ?? source.videoUrl, foundAt: Date.now() }
}
