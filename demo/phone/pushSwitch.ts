import type { PhonePlugins } from '../../src/platform/phonePlugins'

const key = 'demo-messages-off'

/** The demo sends no messages. It only remembers the choice, as a phone does. */
export const pushSwitch: PhonePlugins['pushSwitch'] = {
  isOn: () => localStorage.getItem(key) !== null,
  on: () => localStorage.setItem(key, '1'),
  off: () => localStorage.removeItem(key),
}
