import type { Locator } from 'playwright-core'
import type { Phone } from './phone'

/** Taps what opens the phone's picker, and picks a small file under each of these names. */
export async function pick({ page, tap }: Phone, target: string | Locator, ...names: string[]) {
  const choosing = page.waitForEvent('filechooser')
  await tap(target)
  const mimeTypeOf = (name: string) => (name.endsWith('.png') ? 'image/png' : 'application/pdf')
  const files = names.map((name) => ({
    name,
    mimeType: mimeTypeOf(name),
    buffer: Buffer.from(name),
  }))
  await (await choosing).setFiles(files)
}
