import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { runStep, type Outcome, type StepOptions } from './step'
import { placeOf } from './tally'

export const runUnitTests = () =>
  runTwice((chosen) => runTests('unit tests', ['--reporter=minimal', ...chosen]))

/**
 * Runs the journeys in a built app. With `names`, runs only those in the files with these names, and
 * only once: whoever is working on them wants to see a failure at once.
 */
export function runJourneys(app: string, chromium: string, names: string[] = []) {
  const parameters = ['--reporter=default', '--config', 'tests/journeys.config.ts']
  const options = { env: { BUILT_APP: app, CHROMIUM: chromium }, live: true }
  const run = (chosen: string[]) => runTests('journeys', [...parameters, ...chosen], options)
  return names.length > 0 ? run(names) : runTwice(run)
}

/**
 * With more failures than this, the cause is not an unsteady test, and a second try would only take
 * long.
 */
const mostSecondTries = 25

/** Runs each failed test once more by itself, and names it whether or not it then passes. */
async function runTwice(run: (chosen: string[]) => Promise<Outcome>) {
  const outcome = await run([])
  const { tests } = outcome
  if (!tests?.failed.length || tests.failed.length > mostSecondTries) return outcome

  const unsteady: string[] = []
  for (const test of tests.failed.splice(0)) {
    const second = await run([test.file, '--testNamePattern', exactly(test.name)])
    outcome.seconds += second.seconds
    if (second.failed || !second.tests?.passed) tests.failed.push(test)
    else {
      tests.passed++
      unsteady.push(placeOf(test))
    }
  }
  return { ...outcome, unsteady, failed: tests.failed.length + tests.otherErrors > 0 }
}

const exactly = (text: string) => `(^| )${text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')}$`

async function runTests(
  name: string,
  parameters: string[],
  options: StepOptions = {},
): Promise<Outcome> {
  const folder = mkdtempSync(join(tmpdir(), 'tests-'))
  const countFile = join(folder, 'count.json')
  const outcome = await runStep(
    name,
    ['vitest', 'run', '--reporter=./tests/run/countTests.ts', ...parameters],
    { ...options, env: { ...options.env, COUNT_FILE: countFile } },
  )
  const tests = readCount(countFile)
  rmSync(folder, { recursive: true })
  return { ...outcome, tests }
}

function readCount(file: string): Outcome['tests'] {
  try {
    return JSON.parse(readFileSync(file, 'utf8'))
  } catch {
    return undefined
  }
}
