import { onScopeDispose, ref, type Ref } from 'vue'
import { toast } from '@/platform/feedback'
import { storeFile } from './storeFile'

/** Of all lists: they end with their form, so those that run are of the one that shows. */
let underWay = 0

/** True, and says so, while a form would go out without a file that was chosen for it. */
export function waitsForUploads() {
  if (underWay > 0) toast('正在上传，请稍候')
  return underWay > 0
}

/**
 * Uploads side by side into one list, in the order of their answers. They end with the component.
 * An answer that finds the list full is dropped, unless it `replaces` the oldest.
 */
export function useUploads(addresses: Ref<string[]>, limit: () => number, replaces = false) {
  const running = ref(0)
  const leaving = new AbortController()
  onScopeDispose(() => leaving.abort())

  async function upload(file: Blob) {
    running.value++
    underWay++
    const answer = await storeFile(file, leaving.signal)
    running.value--
    underWay--
    if (leaving.signal.aborted) return
    if (!answer?.data) return toast(answer?.msg || '上传失败')
    if (replaces || addresses.value.length < limit())
      addresses.value = [...addresses.value, answer.data].slice(-limit())
  }
  return { running, upload }
}
