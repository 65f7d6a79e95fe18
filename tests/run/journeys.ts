import { findChromium } from '../browser/chromium'
import { buildApp } from './app'
import { count, endWithCount } from './tally'
import { runJourneys } from './tests'

/**
 * `npm run journeys -- news` builds the app and runs the journeys in the files with that name. For
 * a quick look, the setting APP makes them use a development server that is already running.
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
