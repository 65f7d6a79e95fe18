import { config } from '@/config'
import { fetchFile, type FetchOptions } from '@/platform/files/fetchFile'
import { getServerUrl } from '@/request/road/serverAddress'

export const posterbackgd = `${config.cdnUrl}/static/images/posterbackgd.png`

const patience = 10_000

/**
 * Loads a picture through the school service, because a canvas with a picture from another host
 * cannot be read.
 */
const streamedPicture = (address: string) =>
  convertToStream(encodeURIComponent(address), { signal: AbortSignal.timeout(patience) })

/** The picture's address goes into the query unchanged. */
export async function convertToStream(address: string, how: Omit<FetchOptions, 'url'>) {
  const file = await fetchFile({
    ...how,
    url: `${getServerUrl()}/api-pro/common/convertToStream?url=${address}`,
  })
  // The service also refuses with status 200.
  if (file.type.includes('json')) throw new Error('图片下载失败')
  return file
}

const isOnPhone = (address: string) => /^(blob|data):/.test(address)

/** A picture that can be drawn, or undefined if it does not load. */
export async function loadPicture(address?: string | null): Promise<HTMLImageElement | undefined> {
  if (!address) return undefined
  const picture = new Image()
  try {
    picture.src = isOnPhone(address) ? address : URL.createObjectURL(await streamedPicture(address))
    // Some phones refuse to decode a very large photo, but draw it.
    await picture.decode().catch(() => {})
    return picture.naturalWidth > 0 ? picture : undefined
  } catch {
    return undefined
  } finally {
    if (!isOnPhone(address)) URL.revokeObjectURL(picture.src)
  }
}
