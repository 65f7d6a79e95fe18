import { randomUUID } from 'node:crypto'
import { chromium, type Browser, type BrowserContext } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { watchErrors } from './errors'
import { openPhone, usedBefore, type Phone, type PhoneOptions } from './phone'
import { schoolAt, type School } from './school'
import { rememberedSession } from './session'

export { expect }

/** One browser serves all files of a worker, and closes with the worker. */
let browser: Browser | undefined
async function runningBrowser() {
  if (!browser?.isConnected())
    browser = await chromium.launch({ executablePath: process.env.CHROMIUM })
  return browser
}

/** A phone, tablet or computer with its own storage. */
export interface Device extends Phone {
  /** Makes the next start find a member who has signed in before; see demo/data/members.ts. */
  signedIn: (account?: string, besides?: Record<string, unknown>) => Promise<void>
}

export interface Help extends Device {
  school: School
  /** Another device at the same school, of the same member or another. */
  anotherDevice: (options?: PhoneOptions) => Promise<Device>
}

/**
 * Walks one path of a learner through the built app, with an empty new phone and a demo school of
 * its own. Any error of the page fails the journey, even if nothing looks wrong.
 */
export function journey(name: string, walk: (help: Help) => Promise<void>, options?: PhoneOptions) {
  test(name, async () => {
    const address = options?.address ?? inject('address')
    const headers = { 'demo-school': randomUUID() }
    const errors = watchErrors()
    const contexts: BrowserContext[] = []
    const openDevice = async (options?: PhoneOptions): Promise<Device> => {
      const browser = await runningBrowser()
      const { phone, context } = await openPhone(browser, address, headers, options, errors)
      contexts.push(context)
      const signedIn = async (account = 'xiaoman', besides = {}) =>
        phone.remember({
          ...usedBefore,
          ...(await rememberedSession(address, headers, account)),
          ...besides,
        })
      return { ...phone, signedIn }
    }
    const device = await openDevice(options)
    const school = schoolAt(address, headers, (path) => errors.allow(refusal(path)))
    try {
      await walk({ ...device, school, anotherDevice: openDevice })
      if (errors.faults().length > 0)
        throw new Error('The journey came to its end, but with errors')
    } catch (error) {
      const picture = `tests/output/${name.replace(/[^\p{L}\p{N}]+/gu, '-')}.png`
      await device.page.screenshot({ path: picture }).catch(() => {})
      const place = `At ${device.page.url()}, see ${picture}`
      const causes = [place, ...errors.faults(), ...(await errors.refusals())]
      ;(error as Error).message += `\n\n${causes.join('\n')}`
      throw error
    } finally {
      for (const context of contexts) {
        // Answers that a journey changes may still be on their way, and must not fail it now.
        for (const page of context.pages()) await page.unrouteAll({ behavior: 'ignoreErrors' })
        await context.close()
      }
      await school.close()
    }
  })
}

/** The message that the browser logs if a request fails. */
const refusal = (path: string) =>
  new RegExp(`^Failed to load resource.*${path.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')}`)
