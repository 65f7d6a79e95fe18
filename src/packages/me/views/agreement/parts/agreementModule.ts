import { ref, watch } from 'vue'
import { getData, getNotData } from '@/domain/agreement/agreementApi'
import { entriesOf } from '@/domain/agreement/entriesOf'
import { useAppEvent } from '@/platform/events'
import { definePageModule, topPage } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { writeDate } from '@/util/writeDate'

export const [signed, waiting] = [0, 1]

export const agreementModule = definePageModule('agreementModule', (page) => {
  const store = useRootStore()
  const entriesBy = (call: typeof getData) =>
    loadable(async () => (store.isLogin ? call({ userId: store.uid }, silent) : nothingToAsk()), {
      read: entriesOf,
    })
  const list = entriesBy(getData)
  const notList = entriesBy(getNotData)
  const currentTime = ref('')

  async function loadBoth() {
    currentTime.value = writeDate(new Date())
    await list.load()
    await notList.load()
  }

  // Names and ID numbers leave with their member.
  watch(
    () => store.uid,
    () =>
      [list, notList].forEach((entries) => (store.isLogin ? entries.clear() : entries.fill([]))),
  )
  // A signature or an application can be taken after its page was left.
  useAppEvent('updateInfo', () => topPage() === page && loadBoth())

  const active = ref(page.query.active === '0' ? signed : waiting)
  return { list, notList, active, currentTime, getData: loadBoth }
})
