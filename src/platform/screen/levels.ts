import { reactive } from 'vue'
import { plugin } from '../plugins'

export type Level = 'Brightness' | 'Volume'

/**
 * A browser can set neither on the device, so the players follow these values: a layer dims the
 * picture, and the video element takes the volume. Both run from 0 to 1.
 */
export const browserLevels = reactive<Record<Level, number>>({ Brightness: 1, Volume: 1 })

export const getLevel = async (name: Level) => plugin('levels')?.get(name) ?? browserLevels[name]

export async function setLevel(name: Level, value: number) {
  const device = plugin('levels')
  if (device) await device.set(name, value)
  else browserLevels[name] = value
}
