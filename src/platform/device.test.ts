import { expect, test, vi } from 'vitest'
import { readSystemInfo } from './device'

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
