/*
 * Checks how the store and the phone's storage keep in step: values are restored at a start,
 * written when they change, and dropped if they do not fit.
 */
import { expect, test } from 'vitest'
import { getStorage } from '@/platform/storage'
import { startPhone } from '@tests/unit/phone'

test('A stored field is written to the storage at once, however it is set', async () => {
  const store = await startPhone({ curMajorId: 11 })
  store.curMajorId = 12
  store.downloadIdArr = ['v']
  store.userInfo.nickname = '林小满'
  // Nothing is awaited before this, so it passes only with synchronous watchers. The nickname also
  // needs the deep one.
  expect(['curMajorId', 'downloadIdArr', 'userInfo'].map((key) => getStorage(key))).toEqual([
    12,
    ['v'],
    { userId: '', nickname: '林小满' },
  ])
})

test('A stored value in the wrong form for its field is ignored', async () => {
  const store = await startPhone({
    majorDicts: {},
    favorMajors: 'x',
    downloadingArr: [null],
    userInfo: 5,
  })
  // An object or a text is no list, and 5 is no object, so the fallbacks stay. `[null]` is a list,
  // but loses its entry.
  expect(store).toMatchObject({
    majorList: [],
    favorMajors: [],
    downloadingArr: [],
    userInfo: { userId: '' },
  })
})

test('A stored theme applies only to its own school', async () => {
  const first = await startPhone({ orgDeptId: 702 })
  first.setThemeName('green')
  const schoolTheme = getStorage('schoolTheme')
  expect((await startPhone({ orgDeptId: 697, schoolTheme })).themeName).toBe('blue')
  const next = await startPhone({ orgDeptId: '702', schoolTheme })
  expect(next.themeName).toBe('green')
  next.setOrgDeptId(697)
  expect(next.themeName).toBe('blue')
})
