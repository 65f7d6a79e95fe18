import { findChromium } from '../browser/chromium'
import { buildApp } from './app'
import { count, endWithCount } from './tally'
import { runJourneys } from './tests'

/**
 * `npm run journeys -- news` builds the app and runs the journeys of the files so named. With the
 * setting APP they walk through a development server that runs already, for a quick look.
 */
const chromium = await findChromium().catch((error: Error) => fail(error.message))
const app = process.env.APP ? undefined : await buildApp()
if (app?.failed) fail(app.output)
count(await runJourneys(app?.folder ?? '', chromium, process.argv.slice(2)))
endWithCount()

function fail(reason: string): never {
  console.error(reason)
  process.exit(1)
}
