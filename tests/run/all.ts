import { findChromium } from '../browser/chromium'
import { buildApp } from './app'
import { runStep, type Outcome } from './step'
import { runJourneys, runUnitTests } from './tests'

/** Everything that has to hold, ending with one line that counts the tests. */
const app = buildApp()
const chromium = findChromium().catch((error: Error) => error)
const checks = [
  runStep('types', ['vue-tsc', '--noEmit']),
  runStep('lint', ['oxlint', '--deny-warnings']),
  runStep('format', ['prettier', '--check', '.']),
  runUnitTests(),
  buildApp('production'),
  app,
]

let passed = 0
let failed = 0
for (const check of checks) count(await check)
// Only now, so that the browser has the machine to itself.
count(await walk())
console.log(`${passed} passed, ${failed} failed`)
process.exit(Number(failed > 0))

async function walk(): Promise<Outcome> {
  const [built, browser] = await Promise.all([app, chromium])
  const notRun = { name: 'journeys', failed: true, seconds: 0 }
  if (built.failed) return { ...notRun, output: 'There is no app to walk through.' }
  if (browser instanceof Error) return { ...notRun, output: browser.message }
  return runJourneys(built.folder, browser)
}

function count(step: Outcome) {
  console.log(`${step.failed ? '✗' : '✓'} ${step.name} (${step.seconds.toFixed(1)} s)`)
  if (step.failed) console.log(step.output)
  passed += step.tests?.passed ?? 0
  // A run can fail without a failed test: a file that does not load, an error between the tests.
  failed += step.tests?.failed || Number(step.failed)
}
