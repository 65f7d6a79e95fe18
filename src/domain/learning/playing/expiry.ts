import { findSource } from '../start/findSource'
import type { LoadedVideo } from './useCoursePlayback'

/** In milliseconds. No address ends sooner: a video that fails before has another reason. */
const shortestLife = 60_000

/** The address of a lesson that was left open overnight has expired. */
export const hasExpired = ({ isAliVideo, foundAt }: LoadedVideo) =>
  isAliVideo && Date.now() - foundAt > shortestLife

/** Finds a new address for the video, in the same definition. */
export async function findAgain({ chapter, definitions, videoUrl }: LoadedVideo) {
  const source = await findSource(chapter)
  if (!source) return undefined
  const chosen = definitions.find(({ playURL }) => playURL === videoUrl)?.value
  const definition = source.definitions.find(({ value }) => value === chosen)
  return { ...source, videoUrl: definition?.playURL ?? source.videoUrl, foundAt: Date.now() }
}
