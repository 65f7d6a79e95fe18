import { setStorage } from '@/platform/storage'
import { isWeChat } from '@/platform/system'
import { checkUpdate } from '@/domain/update/checkUpdate'
import { useRootStore } from '@/store'

/** Opens the update dialog of the home tab if there is something to install. */
export async function offerUpdate() {
  // Nothing can be installed there.
  if (isWeChat()) return
  const answer = await checkUpdate()
  if (!answer) return
  const store = useRootStore()
  store.setUpdate(Boolean(answer.update))
  setStorage('updateData', answer)
  if (answer.update && (answer.pkgUrl || answer.wgtUrl)) store.setUpdateClose(0)
}
