import { findChromium } from '../browser/chromium'
import { buildApp } from './app'
import { checkFloor } from './checkFloor'
import { quickChecks } from './quickChecks'
import type { Outcome } from './step'
import { count, endWithCount } from './tally'
import { runJourneys } from './tests'

/** Runs all checks, and ends with one line that counts the tests. */
const app = buildApp()
const delivered = buildApp('production')
const chromium = findChromium().catch((error: Error) => error)
for (const check of [...quickChecks(), delivered, app, checkFloor(delivered)]) count(await check)
// Wait until now, so that the browser has the machine to itself.
count(await walk())
endWithCount()

async function walk(): Promise<Outcome> {
  const [built, browser] = await Promise.all([app, chromium])
  const notRun = { name: 'journeys', failed: true, seconds: 0 }
  if (built.failed) return { ...notRun, output: 'There is no app to walk through.' }
  if (browser instanceof Error) return { ...notRun, output: browser.message }
  return runJourneys(built.folder, browser)
}
