import type { Browser } from 'playwright-core'
import { openPhone } from '../browser/phone'

const megabit = 1_000_000 / 8

/** A phone of the cheaper kind on a mobile network, used before but with nothing in its cache. */
export async function slowPhone(browser: Browser, address: string) {
  const { phone, context } = await openPhone(browser, address, {})
  await phone.remember({ startFlag: true })
  await phone.page.emulateMedia({ reducedMotion: 'no-preference' })
  const devtools = await context.newCDPSession(phone.page)
  await devtools.send('Network.enable')
  await devtools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 100,
    downloadThroughput: 9 * megabit,
    uploadThroughput: 9 * megabit,
  })
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  return { ...phone, devtools, close: () => context.close() }
}

export type SlowPhone = Awaited<ReturnType<typeof slowPhone>>
