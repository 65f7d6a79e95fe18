/*
 * Deletes the folders of saved videos, found by the names that folderNameOf makes from their keys.
 * Both exports end in removeFolder, which does nothing where files cannot be kept and takes a
 * missing folder as success.
 */
import { canKeepFiles, folderNameOf, namesIn, videosFolder } from './folders'

/** Removes a video, complete or not. Succeeds if there is none. */
export const removeVideo = (key: string) => removeFolder(folderNameOf(key))

/**
 * With no keys, every folder goes.
 */
export async function removeVideosBut(keys: string[]) {
  if (!canKeepFiles()) return
  const kept = new Set(keys.map(folderNameOf))
  // The names are collected before the first removal, so the folder does not change while it is
  // being listed.
  for (const name of await namesIn(await videosFolder()))
    if (!kept.has(name)) await removeFolder(name)
}

async function removeFolder(name: string) {
  if (!canKeepFiles()) return
  try {
    await (await videosFolder()).removeEntry(name, { recursive: true })
  } catch (error) {
    if ((error as DOMException).name !== 'NotFoundError') throw error
  }
}
