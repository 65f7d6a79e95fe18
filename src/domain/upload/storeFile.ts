import { uploadFile } from '@/platform/http'
import { getServerUrl } from '@/request/road/serverAddress'
import { useRootStore } from '@/store'
import { decoded } from '@/util/decoded'
import { parseRecord } from '@/util/parseRecord'
import { sizeFault } from './sizeFault'

/** Uploads a file to the school. `data` is its address. If that is empty, `msg` says why. */
export const storeFile = (file: Blob, signal?: AbortSignal) =>
  uploadFile({
    url: `${getServerUrl()}/api-pro/common/uploadIcon`,
    file,
    name: 'file',
    formData: { userId: String(useRootStore().uid ?? '') },
    signal,
  })
    .then(({ statusCode, data }) => read(data, sizeFault(statusCode)))
    .catch(() => undefined)

/** The service percent-encodes either its whole answer or only the texts in it. */
function read(body: unknown, fault: string) {
  const isWhole = typeof body === 'string'
  const { data, msg } =
    ((isWhole ? parseRecord(decoded(body)) : body) as Record<string, unknown>) ?? {}
  // Do not decode a complete address, because its file name may contain an encoded % or #.
  const textOf = (value: unknown) =>
    typeof value !== 'string' ? '' : isWhole || value.includes('/') ? value : decoded(value)
  return { data: textOf(data), msg: textOf(msg) || fault }
}
