import { randomUUID } from 'node:crypto'
import { chromium, type Browser } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { openPhone, usedBefore, type Phone, type PhoneOptions } from './phone'
import { schoolAt, type School } from './school'
import { rememberedSession } from './session'

export { expect }

/** One browser serves all files that a worker walks through, and ends with the worker. */
let browser: Browser | undefined
async function runningBrowser() {
  if (!browser?.isConnected())
    browser = await chromium.launch({ executablePath: process.env.CHROMIUM })
  return browser
}

export interface Help extends Phone {
  school: School
  /** Lets the next start find a member who has signed in before; see demo/data/members.ts. */
  signedIn: (account?: string, besides?: Record<string, unknown>) => Promise<void>
}

/**
 * One way of a learner through the built app: a new phone with empty storage, and a demo school
 * that nobody else talks to. Errors of the page fail it, also where nothing looks wrong.
 */
export function journey(name: string, walk: (help: Help) => Promise<void>, options?: PhoneOptions) {
  test(name, async () => {
    const address = options?.address ?? inject('address')
    const headers = { 'demo-school': randomUUID() }
    const { phone, context, errors } = await openPhone(
      await runningBrowser(),
      address,
      headers,
      options,
    )
    const school = schoolAt(address, headers, (path) => errors.allow(refusal(path)))
    try {
      const signedIn = async (account = 'xiaoman', besides = {}) =>
        phone.remember({
          ...usedBefore,
          ...(await rememberedSession(address, headers, account)),
          ...besides,
        })
      await walk({ ...phone, school, signedIn })
      expect(errors.faults()).toEqual([])
    } catch (error) {
      const picture = `tests/output/${name.replace(/[^\p{L}\p{N}]+/gu, '-')}.png`
      await phone.page.screenshot({ path: picture }).catch(() => {})
      console.error([`${name}: see ${picture}`, phone.page.url(), ...errors.faults()].join('\n'))
      throw error
    } finally {
      await context.close()
      await school.close()
    }
  })
}

/** What the browser writes to its console when a call is answered with a failure. */
const refusal = (path: string) =>
  new RegExp(`^Failed to load resource.*${path.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')}`)
