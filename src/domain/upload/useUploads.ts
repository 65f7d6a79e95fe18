import { onScopeDispose, ref, type Ref } from 'vue'
import { toast } from '@/platform/feedback'
import { compressed } from './compressed'
import { storeFile } from './storeFile'

/** Counts the uploads of all lists. They end with their form, so these belong to the open one. */
let underWay = 0

/** Returns true, and says so, while a form still has to wait for the upload of its files. */
export function waitsForUploads() {
  if (underWay > 0) toast('正在上传，请稍候')
  return underWay > 0
}

interface Way {
  /** If the list is full, a new file replaces the oldest. Otherwise it is ignored. */
  replaces?: boolean
  /** For files of any kind. Without it, pictures are made smaller first. */
  asIs?: boolean
}

/**
 * Uploads files into a list, one after the other. Together, large photos would all time out on a
 * slow connection. The uploads end with the component.
 */
export function useUploads(
  addresses: Ref<string[]>,
  limit: () => number,
  { replaces, asIs }: Way = {},
) {
  const running = ref(0)
  let last: Promise<unknown> = Promise.resolve()
  const leaving = new AbortController()
  onScopeDispose(() => leaving.abort())

  async function send(file: File) {
    if (leaving.signal.aborted) return
    const ready = asIs ? file : await compressed(file)
    const answer = ready && (await storeFile(ready, leaving.signal))
    if (!ready || leaving.signal.aborted) return
    if (!answer?.data) return toast(answer?.msg || '上传失败')
    if (replaces || addresses.value.length < limit())
      addresses.value = [...addresses.value, answer.data].slice(-limit())
  }

  function upload(file: File) {
    running.value++
    underWay++
    const done = last.then(() => send(file))
    last = done
      .catch(() => toast('上传失败'))
      .finally(() => {
        running.value--
        underWay--
      })
    return last
  }
  return { running, upload }
}
