import { onScopeDispose, ref, type Ref } from 'vue'
import { toast } from '@/platform/feedback'
import { compressed } from './compressed'
import { storeFile } from './storeFile'

/** Of all lists: they end with their form, so those that run are of the one that shows. */
let underWay = 0

/** True, and says so, while a form would go out without a file that was chosen for it. */
export function waitsForUploads() {
  if (underWay > 0) toast('正在上传，请稍候')
  return underWay > 0
}

interface Way {
  /** A new file takes the place of the oldest when the list is full. Else it is dropped. */
  replaces?: boolean
  /** For files of any kind. Pictures are made smaller first. */
  asIs?: boolean
}

/**
 * Uploads into one list, one after the other: side by side, large photos would all run out of time
 * on a weak line. They end with the component.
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
      .catch(() => {})
      .finally(() => {
        running.value--
        underWay--
      })
    return last
  }
  return { running, upload }
}
