/*
 * Checks when the last-watched card opens, given a stored record, the stored mark of closing and
 * the answer of the service. The request is mocked, while store and storage are the ones that
 * `loadLastWatched` uses.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { setStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import { getLastVideoLog } from './homeApi'
import { loadLastWatched } from './lastWatched'

vi.mock('./homeApi')

const record = { courseId: 5, playTime: 60 }

// The answered courseId '5' matches the held 5, because `isSame` compares loosely. A playTime of
// 90 against 60 is a difference, so the closed card returns.
test.each([
  ['shows a first record', '', '', record, true],
  ['stays closed over the record it was closed on', record, 1, { ...record, courseId: '5' }, false],
  ['returns when the member has watched on', record, 1, { ...record, playTime: 90 }, true],
  ['shows the same record while it was not closed', record, '', record, true],
  ['stays away without a record', '', '', null, false],
])('The last-watched card %s', async (_name, held, clickClose, answered, shows) => {
  setActivePinia(createPinia())
  useRootStore().userInfo = { userId: 1 }
  setStorage('recordInfo', held)
  setStorage('clickClose', clickClose)
  vi.mocked(getLastVideoLog).mockResolvedValue({ code: 200, data: answered })
  await loadLastWatched()
  expect(useRootStore().record).toBe(shows)
})
