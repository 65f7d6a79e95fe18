/*
 * Races a learner's first choice against a favourites request that is still running, with the
 * phone and the school both simulated. `renewFavourites` starts first and is awaited last, so the
 * pick of 24 is saved while the store still has no favourites. The loaded list of 11 and 24 must
 * then join that choice without a second 24.
 */
import { expect, test, vi } from 'vitest'
import type { OpenPage } from '@/platform/pages'
import { readEntries } from '@/request/owed/list'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { until } from '@tests/unit/until'
import { chosenMajors } from './chosenMajors'
import { shownRegion } from './shownRegion'

vi.mock('@/platform/pages/navigate')

const major = (value: number) => ({ value, label: '', majorId: value, majorName: '' })

test('A first choice leads the favourites that load only after it, here and at the school', async () => {
  const store = await startPhone({ userInfo: { userId: 1 } })
  const calls = answerWith(({ path }) => ({
    code: 200,
    data: path.endsWith('major/list') ? [major(11), major(24)] : undefined,
  }))
  const loading = store.renewFavourites()
  const majors = chosenMajors({} as OpenPage, shownRegion())
  await majors.selectMajor(major(24))
  await majors.saveFavorMajors()
  await loading
  expect(store.favorMajors.map(({ value }) => value)).toEqual([24, 11])
  // Wait for pending entries, or they would be sent after the test, when its window is gone.
  await until(async () => expect(await readEntries('1')).toEqual([]))
  // The body must hold the merged ids, because a list with 24 alone would drop 11 at the school.
  const told = calls.find(({ path }) => path.endsWith('choseMultIntentionMajor'))
  expect(told?.body).toMatchObject({ majorIds: [24, 11] })
})
