/*
 * Checks that choosing a subject again replaces the entry of its major.
 */
import { expect, test } from 'vitest'
import { getStorage } from '@/platform/storage'
import { startPhone } from '@tests/unit/phone'

test('Each major remembers its last subject once', async () => {
  const store = await startPhone()
  store.setCurSubjectIdInfo({ curMajorId: 11, curSubjectId: 110 })
  store.setCurSubjectIdInfo({ curMajorId: 12, curSubjectId: 120 })
  // The text '11' matches the stored number 11, so the first entry changes in place.
  store.setCurSubjectIdInfo({ curMajorId: '11', curSubjectId: 111 })
  expect(getStorage('curSubjectIdInfo')).toEqual([
    { curMajorId: '11', curSubjectId: 111 },
    { curMajorId: 12, curSubjectId: 120 },
  ])
})
