/*
 * Checks which model and system are read from a user agent, and that names given on request
 * replace them.
 */
import { expect, test, vi } from 'vitest'
import { askForModel, readSystemInfo } from './device'

test.each([
  ['Mozilla/5.0 (Phone; OpenHarmony 5.0) ArkWeb/4.1 Mobile', 'Phone', 'OpenHarmony 5.0'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X)', 'iPhone', 'iPhone OS 17_5'],
  [
    'Mozilla/5.0 (Linux; Android 12; M2012K11AC Build/SKQ1.220303.001; wv) Version/4.0 Mobile',
    'M2012K11AC',
    'Android 12',
  ],
  ['Mozilla/5.0 (Linux; U; Android 9; zh-cn; MI 8 Build/PKQ1.180729.001)', 'MI 8', 'Android 9'],
  [
    'Mozilla/5.0 (Linux; Android 12; HarmonyOS; NOH-AN00; HMSCore 6.13.0.322) Mobile',
    'NOH-AN00',
    'Android 12',
  ],
  ['Mozilla/5.0 (Linux; Android 13; V2183A; wv) Version/4.0 Mobile', 'V2183A', 'Android 13'],
])('%s is a device of the model %s with %s', (agent, model, system) => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(agent)
  expect(readSystemInfo()).toMatchObject({ model, system })
})

test('Chrome, which calls every phone "K", is asked for its name', async () => {
  const agent = 'Mozilla/5.0 (Linux; Android 10; K) Chrome/131.0.0.0 Mobile'
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(agent)
  const getHighEntropyValues = async () => ({ model: 'SM-S9180', platformVersion: '14.0.0' })
  Object.assign(navigator, { userAgentData: { getHighEntropyValues } })
  // The answer is kept in the module and overrides the user agent from then on, so the table above
  // has to run first. "14.0.0" is cut to 14.
  await askForModel()
  expect(readSystemInfo()).toMatchObject({ model: 'SM-S9180', system: 'Android 14' })
})
