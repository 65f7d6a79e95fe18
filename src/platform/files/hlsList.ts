/**
 * An HLS list names pieces and other lists on lines of their own, and keys and headers as
 * `URI="…"`.
 */
const address = /^(#EXT.*[:,]URI=")([^"]+)|^[^#\s].*$/gm

export const isList = (text: string) => text.trimStart().startsWith('#EXTM3U')
export const isChoiceOfLists = (list: string) => list.includes('#EXT-X-STREAM-INF')

export const withAddresses = (list: string, replace: (address: string) => string) =>
  list.replace(address, (line, tag = '', quoted?: string) => tag + replace(quoted ?? line.trim()))

/** Each one once. */
export const addressesIn = (list: string) => [
  ...new Set([...list.matchAll(address)].map(([line, , quoted]) => quoted ?? line.trim())),
]

/** Reduces a list of definitions to the best one, with its sound where that is separate. */
export function bestDefinition(choice: string) {
  const lines = choice.split('\n').map((line) => line.trim())
  const bandwidth = (line: string) => Number(/[:,]BANDWIDTH=(\d+)/.exec(line)?.[1] ?? 0)
  const best = lines
    .filter((line) => line.startsWith('#EXT-X-STREAM-INF'))
    .reduce((one, other) => (bandwidth(other) > bandwidth(one) ? other : one))
  const itsList = lines.slice(lines.indexOf(best)).find((line) => line && !line.startsWith('#'))

  const group = /[:,]AUDIO=("[^"]*")/.exec(best)?.[1]
  const sounds = lines.filter(
    (line) => /^#EXT-X-MEDIA:.*TYPE=AUDIO/.test(line) && line.includes(`GROUP-ID=${group}`),
  )
  const sound = sounds.find((line) => line.includes('DEFAULT=YES')) ?? sounds[0]
  const withoutSubtitles = best.replace(/,SUBTITLES="[^"]*"/, '')
  return ['#EXTM3U', sound, withoutSubtitles, itsList].filter(Boolean).join('\n')
}
