import { uploadFile } from '@/platform/http'
import { getServerUrl } from '@/request/serverAddress'
import { useRootStore } from '@/store'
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

/** The service may write its whole answer percent-encoded. */
const read = (body: unknown) =>
  (typeof body === 'string' ? parseRecord(decodeURIComponent(body)) : body) as
    { data?: string | null; msg?: string } | undefined
