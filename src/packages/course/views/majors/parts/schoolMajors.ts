import { waitForRelease } from '@/request/signIn/authWait'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'

/**
 * The majors normally come with the school's record at the start. If that request failed, this
 * repeats it.
 */
export function schoolMajors() {
  const store = useRootStore()
  return loadable(async () => {
    await waitForRelease()
    const found = store.majorDicts.length > 0 || (await store.getOrgInfo())
    if (found) return { code: 200, data: store.majorDicts }
    return { code: 'fail', isOffline: found === undefined }
  })
}
