import { buildApp, journeys } from './app'
import { runTests } from './step'

/** `npm run journeys -- news` builds the app and runs the journeys of the files so named. */
const app = await buildApp()
if (app.failed) {
  console.error(app.output)
  process.exit(1)
}
const { parameters, options } = journeys(app.folder, process.argv.slice(2))
const { failed } = await runTests('journeys', parameters, options)
process.exit(Number(failed))
