import { onScopeDispose, ref, type Ref } from 'vue'
import { toast } from '@/platform/feedback'
import { storeFile } from './storeFile'

/** Uploads side by side into one list, in the order of their answers. They end with the component. */
export function useUploads(addresses: Ref<string[]>, limit: () => number) {
  const running = ref(0)
  const leaving = new AbortController()
  onScopeDispose(() => leaving.abort())

  async function upload(file: Blob) {
    running.value++
    const answer = await storeFile(file, leaving.signal)
    running.value--
    if (!answer?.data) return void (answer?.msg && toast(answer.msg))
    if (addresses.value.length < limit()) addresses.value = [...addresses.value, answer.data]
  }
  return { running, upload }
}
