import { expect, test, vi } from 'vitest'
import { readSystemInfo } from './device'

test.each([
  ['Mozilla/5.0 (Phone; OpenHarmony 5.0) ArkWeb/4.1 Mobile', 'Phone', 'OpenHarmony 5.0'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X)', 'iPhone', 'iPhone OS 17_5'],
])('%s is a device of the model %s with %s', (agent, model, system) => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(agent)
  expect(readSystemInfo()).toMatchObject({ model, system })
})
