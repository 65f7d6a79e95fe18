import { onScopeDispose, ref, type Ref } from 'vue'
import { toast } from '@/platform/feedback'
import { storeFile } from './storeFile'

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
    const answer = await storeFile(file, leaving.signal)
    running.value--
    if (!answer?.data) return void (answer?.msg && toast(answer.msg))
    if (replaces || addresses.value.length < limit())
      addresses.value = [...addresses.value, answer.data].slice(-limit())
  }
  return { running, upload }
}
