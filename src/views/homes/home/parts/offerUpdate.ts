import { setStorage } from '@/platform/storage'
import { checkUpdate } from '@/domain/update/checkUpdate'
import { useRootStore } from '@/store'

/** Opens the update dialog of the home tab if there is something to install. */
export async function offerUpdate() {
  const answer = await checkUpdate()
  if (!answer) return
  const store = useRootStore()
  store.setUpdate(Boolean(answer.update))
  setStorage('updateData', answer)
  if (answer.update && (answer.pkgUrl || answer.wgtUrl)) store.setUpdateClose(0)
}
