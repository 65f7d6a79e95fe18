import { buildApp, journeys } from './app'
import { runStep, runTests, type Outcome, type TestOutcome } from './step'

/** Everything that has to hold, ending with one line that counts the tests. */
const checks = [
  runStep('types', ['vue-tsc', '--noEmit']),
  runStep('lint', ['oxlint']),
  runStep('format', ['prettier', '--check', '.']),
  runTests('unit tests', []),
  buildApp(),
] as const

for (const check of checks) report(await check)
const [types, lint, format, units, app] = await Promise.all(checks)

const walked: TestOutcome | undefined = app.failed
  ? undefined
  : await runTests('journeys', ...walk(app.folder))

const plain = [types, lint, format, app].filter(({ failed }) => failed).length
const passed = units.tests.passed + (walked?.tests.passed ?? 0)
const failed = units.tests.failed + (walked?.tests.failed ?? 0) + plain
console.log(`${passed} passed, ${failed} failed`)
process.exit(Number(failed > 0))

function walk(folder: string) {
  const { parameters, options } = journeys(folder)
  return [parameters, options] as const
}

function report({ name, failed, output, seconds }: Outcome) {
  console.log(`${failed ? '✗' : '✓'} ${name} (${seconds.toFixed(1)} s)`)
  if (failed) console.log(output)
}
