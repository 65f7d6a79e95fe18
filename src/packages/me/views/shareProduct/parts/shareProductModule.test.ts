/*
 * Checks that the shared goods load before the dictionary is there, and load again with real ids
 * once it arrives.
 */
import { expect, test } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { until } from '@tests/unit/until'
import { shareProductModule } from './shareProductModule'

test('the list loads whatever the dictionary lacks, and again once that has loaded', async () => {
  const store = await startPhone()
  const calls = answerWith(() => ({ code: 200, rows: [] }))
  const asked = () => calls.map(({ query }) => [query.industryId, query.majorId])
  const goods = shareProductModule.setup({} as never)
  await goods.list.start()

  // The chosen positions stay 0 and 0. Only the entry behind them appears, with the value 9 and no
  // majors, so the second request asks for '9' and ''.
  store.majorDicts = [{ code: 'gx', label: '继续教育', value: 9, children: [] }]
  await until(() =>
    expect(asked()).toEqual([
      ['', ''],
      ['9', ''],
    ]),
  )
})
