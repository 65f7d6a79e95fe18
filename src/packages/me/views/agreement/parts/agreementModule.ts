import { ref, watch } from 'vue'
import { getData, getNotData } from '@/domain/agreement/agreementApi'
import { entriesOf } from '@/domain/agreement/entriesOf'
import { useAppEvent } from '@/platform/events'
import { definePageModule, topPage } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { within } from '@/util/within'
import { writeDate } from '@/util/writeDate'

export const [signed, waiting] = [0, 1]

/** How long the second list waits for the first one at most, in milliseconds. */
const patience = 1000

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
    await within(patience, list.load()).catch(() => {})
    await notList.load()
  }

  // The lists contain names and ID numbers, so drop them when another member signs in.
  watch(
    () => store.uid,
    () =>
      [list, notList].forEach((entries) => (store.isLogin ? entries.clear() : entries.fill([]))),
  )
  // The service may accept a signature or an application after the learner has left its page.
  useAppEvent('updateInfo', () => topPage() === page && loadBoth())

  const active = ref(page.query.active === '0' ? signed : waiting)
  return { list, notList, active, currentTime, getData: loadBoth }
})
