import { expect, test } from 'vitest'
import type { OpenPage } from '@/platform/pages'
import { readEntries } from '@/request/owed/list'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { until } from '@tests/unit/until'
import { chosenMajors } from './chosenMajors'
import { shownRegion } from './shownRegion'

const major = (value: number) => ({ value, label: '', majorId: value, majorName: '' })

test('Favourites that arrive while a first choice is being saved come after it', async () => {
  const store = await startPhone({ userInfo: { userId: 1 } })
  answerWith(({ path }) => {
    if (path.endsWith('choseMultIntentionMajor')) store.setFavorMajors([major(11), major(24)])
    return { code: 200 }
  })
  const majors = chosenMajors({} as OpenPage, shownRegion())
  await majors.selectMajor(major(24))
  await majors.saveFavorMajors()
  expect(store.favorMajors.map(({ value }) => value)).toEqual([24, 11])
  // Wait for pending entries, or they would be sent after the test, when its window is gone.
  await until(async () => expect(await readEntries('1')).toEqual([]))
})
