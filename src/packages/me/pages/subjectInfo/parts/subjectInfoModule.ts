/*
 * Shows the member's current major and the additional ones, and adds another when `subSelected`
 * arrives. `setOtherMajor` saves it and then loads `majorInfo` again, so the new name comes from
 * the service and not from the event, which carries just an id.
 */
import { useAppEvent } from '@/platform/events'
import { definePageModule } from '@/platform/pages'
import { memberCall, quiet, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

type Named = { majorName: string }

const getMajor = memberCall<{ nowMajor?: Named | null; otherList?: Named[] | null }>(
  '/api-pro/school/member/getMajor',
)
const addMajor = memberCall('/api-pro/school/member/choseSingleIntentionMajor', 'POST')

export const subjectInfoModule = definePageModule('subjectInfoModule', () => {
  const store = useRootStore()
  const majorInfo = loadable(() => getMajor({ userId: store.uid }, silent), {
    // A missing or null major reads as '' and a missing list as [], so the content has both
    // fields.
    read: ({ data }) => ({
      majorName: data?.nowMajor?.majorName ?? '',
      subMajorList: data?.otherList?.map(({ majorName }) => majorName) ?? [],
    }),
  })

  async function setOtherMajor(majorId: Id) {
    const { code } = await addMajor({ userId: store.uid, majorId }, quiet)
    if (code === 200) await majorInfo.load()
  }
  // The loose comparison accepts 0 as a number or as a text. A selection of type 1 is ignored.
  useAppEvent('subSelected', ({ type, subjectId }) => type == 0 && setOtherMajor(subjectId))

  return { majorInfo }
})
