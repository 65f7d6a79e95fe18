import { isSavedPath } from '@/platform/files/folders'
import { openSaved } from '@/platform/files/openSaved'
import type { OpenSource } from '../engine/videoEngine'

/** A saved file has an address only while it is held open. */
export function playableSource(videoUrl: string): string | OpenSource {
  if (!isSavedPath(videoUrl)) return videoUrl
  return async (signal) => {
    const { address, isList, close } = await openSaved(videoUrl)
    if (signal.aborted) close()
    else signal.addEventListener('abort', close)
    return { url: address, isList }
  }
}
