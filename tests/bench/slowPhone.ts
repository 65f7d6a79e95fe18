import type { Browser } from 'playwright-core'
import { openPhone, usedBefore, type PhoneOptions } from '../browser/phone'
import { schoolAt } from '../browser/school'
import { rememberedSession } from '../browser/session'

/** The milliseconds until an answer starts to arrive, and the bytes per second. */
export const line = { latency: 100, throughput: (9 * 1_000_000) / 8 }

/** A cheap phone on a mobile network. It has been used before, but its cache is empty. */
export async function slowPhone(browser: Browser, address: string, options?: PhoneOptions) {
  const { phone, context } = await openPhone(
    browser,
    address,
    {},
    { ...options, atLearnersPace: true },
  )
  await phone.remember(usedBefore)
  const devtools = await context.newCDPSession(phone.page)
  await devtools.send('Network.enable')
  await devtools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: line.latency,
    downloadThroughput: line.throughput,
    uploadThroughput: line.throughput,
  })
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const signedIn = async (account = 'xiaoman') =>
    phone.remember({ ...usedBefore, ...(await rememberedSession(address, {}, account)) })
  const school = schoolAt(address, {}, () => {})
  return { ...phone, devtools, signedIn, school, close: () => context.close() }
}

export type SlowPhone = Awaited<ReturnType<typeof slowPhone>>
