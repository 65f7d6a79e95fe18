import type { Locator } from 'playwright-core'
import type { Phone } from './phone'

interface Picked {
  name: string
  buffer: Buffer
}

/** One white pixel, because the app reads each picture before it sends it. */
const pixel =
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8/5+hHgAHggJ/PchI7wAAAABJRU5ErkJggg=='

const isPicture = (name: string) => name.endsWith('.png')

const smallFile = (name: string): Picked => ({
  name,
  buffer: isPicture(name) ? Buffer.from(pixel, 'base64') : Buffer.from(name),
})

/**
 * Taps what opens the phone's picker, and picks these files. A mere name stands for a small file.
 */
export async function pick(
  { page, tap }: Phone,
  target: string | Locator,
  ...picked: (string | Picked)[]
) {
  const choosing = page.waitForEvent('filechooser')
  await tap(target)
  const files = picked
    .map((one) => (typeof one === 'string' ? smallFile(one) : one))
    .map((file) => ({ ...file, mimeType: isPicture(file.name) ? 'image/png' : 'application/pdf' }))
  await (await choosing).setFiles(files)
}
