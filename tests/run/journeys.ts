import { findChromium } from '../browser/chromium'
import { buildApp } from './app'
import { runJourneys } from './tests'

/**
 * `npm run journeys -- news` builds the app and runs the journeys of the files so named. With the
 * setting APP they walk through a development server that runs already, for a quick look.
 */
const [app, chromium] = await Promise.all([
  process.env.APP ? undefined : buildApp(),
  findChromium(),
])
if (app?.failed) console.error(app.output)
const failed =
  app?.failed || (await runJourneys(app?.folder ?? '', chromium, process.argv.slice(2))).failed
process.exit(Number(failed))
