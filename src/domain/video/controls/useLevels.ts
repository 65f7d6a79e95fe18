/*
 * Keeps the slider values and passes changes on to the device. Brightness goes out at once, while
 * volume waits for a short timer. Both are read from the device at the start and again whenever
 * `read` is called.
 */
import { reactive } from 'vue'
import { getLevel, setLevel, type Level } from '@/platform/screen/levels'
import { logger } from '@/util/logger'
import { useTimer } from '@/util/useTimer'

const log = logger('domain/video/controls/useLevels')

const unknownLevel = 50
const volumeInterval = 10

/** Brightness and volume in percent, for the sliders and the swipes. */
export function useLevels(leastVolume = 0) {
  const values = reactive<Record<Level, number>>({ Brightness: 100, Volume: 100 })
  const volumeTimer = useTimer()

  const apply = (name: Level, percent: number) => setLevel(name, percent / 100).catch(log.warn)

  function set(name: Level, percent: number) {
    values[name] = percent
    if (name === 'Brightness') return void apply(name, percent)
    // The value is read when the timer fires, so the latest one counts. The least volume limits
    // only the device, not the slider.
    volumeTimer.start(volumeInterval, () => void apply(name, Math.max(values.Volume, leastVolume)))
  }

  /** The phone's own buttons may have changed them. */
  function read() {
    getLevel('Brightness').then(
      (level) => (values.Brightness = level * 100),
      () => set('Brightness', unknownLevel),
    )
    getLevel('Volume').then(
      (level) => (values.Volume = level * 100),
      () => (values.Volume = unknownLevel),
    )
  }

  read()
  return { values, set, read }
}

export type Levels = ReturnType<typeof useLevels>
