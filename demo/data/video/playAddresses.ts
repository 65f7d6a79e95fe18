/** All videos of the school are the same lesson under different addresses. */
export const lessonSeconds = 120

export interface PlayAddress {
  definition: 'LD' | 'SD' | 'HD'
  playURL: string
}

/** A video whose id begins with "hls" comes as a list of pieces. Others have three definitions. */
export function playAddresses(videoId: string): PlayAddress[] {
  const folder = `/demo/videos/${encodeURIComponent(videoId)}`
  if (videoId.startsWith('hls')) return [{ definition: 'SD', playURL: `${folder}/lesson.m3u8` }]
  return (['LD', 'SD', 'HD'] as const).map((definition) => ({
    definition,
    playURL: `${folder}/${definition}.mp4`,
  }))
}
