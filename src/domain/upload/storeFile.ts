import { uploadFile } from '@/platform/http'
import { getServerUrl } from '@/request/road/serverAddress'
import { useRootStore } from '@/store'
import { decoded } from '@/util/decoded'
import { parseRecord } from '@/util/parseRecord'

/** Stores a file with the school: `data` is its address, or `msg` says why it has none. */
export const storeFile = (file: Blob, signal?: AbortSignal) =>
  uploadFile({
    url: `${getServerUrl()}/api-pro/common/uploadIcon`,
    file,
    name: 'file',
    formData: { userId: String(useRootStore().uid ?? '') },
    signal,
  })
    .then(({ data }) => read(data))
    .catch(() => undefined)

/** The service percent-encodes its whole answer, or only the texts in it. */
function read(body: unknown) {
  const isWhole = typeof body === 'string'
  const { data, msg } =
    ((isWhole ? parseRecord(decoded(body)) : body) as Record<string, unknown>) ?? {}
  // An address that leads somewhere as it stands would lose the % or # of a file's name.
  const textOf = (value: unknown) =>
    typeof value !== 'string' ? '' : isWhole || value.includes('/') ? value : decoded(value)
  return { data: textOf(data), msg: textOf(msg) }
}
