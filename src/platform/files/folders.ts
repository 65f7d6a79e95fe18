/*
 * Saved videos lie in the origin private file system, each in a folder of its own. Lists store a
 * path such as "saved:v-11/video", because an address that plays is only valid in the present
 * window.
 */
const scheme = 'saved:'

/** The main file of a complete folder: a single video, or a list that names its pieces. */
export const videoFile = 'video'
export const listFile = 'list0.m3u8'

export const isSavedPath = (address: string) => address.startsWith(scheme)
export const folderNameOf = (key: string) => `v-${encodeURIComponent(key)}`
export const pathOf = (folder: string, file: string) => `${scheme}${folder}/${file}`

export function partsOf(path: string) {
  const [folder = '', file = ''] = path.slice(scheme.length).split('/')
  return { folder, file }
}

/** Browsers allow this only over https. */
export const canKeepFiles = () => Boolean(navigator.storage?.getDirectory)

export async function videosFolder() {
  const root = await navigator.storage.getDirectory()
  return root.getDirectoryHandle('videos', { create: true })
}

export const readFile = async (folder: FileSystemDirectoryHandle, name: string) =>
  (await folder.getFileHandle(name)).getFile()

/** The DOM's types lack the method that lists a folder. */
export async function namesIn(folder: FileSystemDirectoryHandle) {
  const names: string[] = []
  for await (const name of (folder as unknown as { keys(): AsyncIterable<string> }).keys())
    names.push(name)
  return names
}
