/*
 * Runs the module against a mocked service and sends it two selections, of which one should be
 * saved and lead to a fresh load.
 */
import { expect, test } from 'vitest'
import { effectScope } from 'vue'
import { emitAppEvent } from '@/platform/events'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { until } from '@tests/unit/until'
import { subjectInfoModule } from './subjectInfoModule'

test('only a major that is chosen as an additional one is added, and then shows', async () => {
  await startPhone({ userInfo: { userId: 57 } })
  const calls = answerWith(() => ({ code: 200, data: { otherList: [{ majorName: '电工' }] } }))
  // No component surrounds the setup here, so an effect scope takes its place.
  const { majorInfo } = effectScope().run(() => subjectInfoModule.setup({} as never))!

  emitAppEvent('subSelected', { type: 1, subjectId: 8 })
  emitAppEvent('subSelected', { type: 0, subjectId: 9 })
  await until(() => expect(majorInfo.content?.subMajorList).toEqual(['电工']))
  // `toMatchObject` also compares the length of an array, so a second POST, for subject 8, would
  // fail the test.
  expect(calls.filter(({ method }) => method === 'POST')).toMatchObject([
    { body: { userId: 57, majorId: 9 } },
  ])
})
