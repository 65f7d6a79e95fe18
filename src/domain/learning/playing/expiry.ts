import type { Chapter } from '@/domain/course/chapter'
import { isSavedPath } from '@/platform/files/folders'
import { findSource, type ChapterSource } from '../start/findSource'

export interface FoundVideo extends ChapterSource {
  chapter: Chapter
  /** When its address was found. */
  foundAt: number
}

/** In milliseconds. No address ends sooner: a video that fails before has another reason. */
const shortestLife = 60_000

/** The address of a lesson that was left open overnight has expired. */
const hasExpired = ({ foundAt }: FoundVideo) => Date.now() - foundAt > shortestLife

/**
 * A saved file may have a form that only the school can play, such as FLV. One that fails later has
 * only stumbled, and is opened again.
 */
const isReplaceable = (failed: FoundVideo) =>
  isSavedPath(failed.videoUrl) && navigator.onLine && !hasExpired(failed)

/** Whether a video that has failed may play from another address. */
export const hasRemedy = (failed: FoundVideo) =>
  failed.isAliVideo && (isReplaceable(failed) || hasExpired(failed))

/** Finds a new address for a video that has failed, in the same definition. */
export async function findAgain(failed: FoundVideo) {
  const { chapter, definitions, videoUrl } = failed
  const source = await findSource(chapter, { hasFileFailed: isReplaceable(failed) })
  if (!source) return undefined
  const chosen = definitions.find(({ playURL }) => playURL === videoUrl)?.value
  const definition = source.definitions.find(({ value }) => value === chosen)
  return { ...source, videoUrl: definition?.playURL ?? source.videoUrl, foundAt: Date.now() }
}
