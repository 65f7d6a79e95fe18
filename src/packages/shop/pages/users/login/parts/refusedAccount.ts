import { watch, type Ref } from 'vue'
import { useRootStore } from '@/store'

/**
 * The notice about too many devices belongs to one account. Hide it when the learner types another.
 */
export function followRefusedAccount(account: Ref<string>) {
  const store = useRootStore()
  let refused = ''
  watch(
    () => store.deviceRestrict,
    () => (refused = account.value),
    { flush: 'sync' },
  )
  watch(account, (typed) => {
    if (!refused.startsWith(typed)) store.setDeviceRestrict(false)
  })
}
