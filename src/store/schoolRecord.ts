import { waitForRelease } from '@/request/road/hold'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '.'

/**
 * A part of the school's record, which normally comes at the start. If that request failed, this
 * repeats it, and the learner can go on meanwhile. While the part is missing, `read` returns
 * undefined.
 */
export function schoolRecord<Part>(read: () => Part | undefined) {
  const store = useRootStore()
  return loadable(async () => {
    await waitForRelease()
    const found = Boolean(read()) || (await store.getOrgInfo(undefined, true))
    if (found) return { code: 200, data: read() }
    return { code: 'fail', isOffline: found === undefined }
  })
}
