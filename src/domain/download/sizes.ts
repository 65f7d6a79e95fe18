const kilo = 1024
const mega = kilo * kilo

export const megabytesText = (bytes: number) => `${Math.floor(bytes / mega)}M`

export function sizeText(bytes: number) {
  if (bytes < kilo) return `${bytes}B`
  return bytes < mega ? `${Math.floor(bytes / kilo)}K` : megabytesText(bytes)
}

/**
 * The size of a course's saved videos. In whole megabytes, a small lesson would read as nothing.
 */
export const savedText = (bytes: number) => (bytes ? sizeText(bytes) : '0M')

export const speedText = (bytes: number) =>
  bytes < mega ? `${Math.floor(bytes / kilo)}K/S` : `${megabytesText(bytes)}/S`

/** Rounded up, so that this much room is enough. */
export const roomText = (bytes: number) => `${Math.ceil(bytes / mega)}M`
