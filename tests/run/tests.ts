import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, relative } from 'node:path'
import type { TestCount } from './countTests'
import { runStep, type Outcome, type StepOptions } from './step'

export const runUnitTests = () => runTests('unit tests', ['--reporter=minimal'])

/** So many failures are no unsteady steps, and walking them again would only take long. */
const mostSecondWalks = 25

/**
 * Walks through a built app; with names, only the journeys of the files so named. A journey that
 * fails is walked once more by itself, when the machine is calmer, and named either way.
 */
export async function runJourneys(app: string, chromium: string, names: string[] = []) {
  const walk = (chosen: string[]) =>
    runTests(
      'journeys',
      ['--reporter=default', '--config', 'tests/journeys.config.ts', ...chosen],
      {
        env: { BUILT_APP: app, CHROMIUM: chromium },
        live: true,
      },
    )

  const outcome = await walk(names)
  const { tests } = outcome
  if (!tests?.failed.length || tests.failed.length > mostSecondWalks) return outcome

  const unsteady: string[] = []
  for (const journey of tests.failed.splice(0)) {
    const second = await walk([journey.file, '--testNamePattern', exactly(journey.name)])
    outcome.seconds += second.seconds
    if (second.failed || !second.tests?.passed) tests.failed.push(journey)
    else {
      tests.passed++
      unsteady.push(placeOf(journey))
    }
  }
  for (const place of unsteady) console.log(`Unsteady: ${place}`)
  for (const journey of tests.failed) console.log(`Failed twice: ${placeOf(journey)}`)
  return { ...outcome, unsteady, failed: tests.failed.length + tests.otherErrors > 0 }
}

const placeOf = ({ name, file }: TestCount['failed'][number]) => `${name} (${relative('', file)})`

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
