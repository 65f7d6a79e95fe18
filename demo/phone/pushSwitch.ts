import type { PhonePlugins } from '../../src/platform/phonePlugins'

const key = 'demo-messages-off'

/** The demo sends no messages; it only remembers the choice, as the phone would. */
export const pushSwitch: PhonePlugins['pushSwitch'] = {
  isOn: () => localStorage.getItem(key) !== null,
  on: () => localStorage.setItem(key, '1'),
  off: () => localStorage.removeItem(key),
}
