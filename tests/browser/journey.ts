import { chromium, type Browser } from 'playwright-core'
import { afterAll, beforeAll, expect, inject, test } from 'vitest'
import { openPhone, type Phone } from './phone'
import { schoolAt, type School } from './school'

export { expect }

let browser: Browser
beforeAll(async () => {
  browser = await chromium.launch({ executablePath: process.env.CHROMIUM })
})
afterAll(() => browser?.close())

/**
 * One way of a learner through the built app: a new phone with empty storage, and a demo school
 * that nobody else talks to. Errors of the page fail it, also where nothing looks wrong.
 */
export function journey(name: string, walk: (help: Phone & { school: School }) => Promise<void>) {
  test(name, async ({ task }) => {
    const address = inject('address')
    const headers = { 'demo-school': `${task.id}-${task.result?.retryCount ?? 0}` }
    const { phone, context, errors } = await openPhone(browser, address, headers)
    try {
      const school = schoolAt(address, headers, (path) => errors.allow(refusal(path)))
      await walk({ ...phone, school })
      expect(errors.faults()).toEqual([])
    } catch (error) {
      const picture = `tests/output/${name.replace(/[^\p{L}\p{N}]+/gu, '-')}.png`
      await phone.page.screenshot({ path: picture }).catch(() => {})
      console.error([`${name}: see ${picture}`, phone.page.url(), ...errors.faults()].join('\n'))
      throw error
    } finally {
      await context.close()
    }
  })
}

/** What the browser writes to its console when a call is answered with a failure. */
const refusal = (path: string) =>
  new RegExp(`^Failed to load resource.*${path.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')}`)
