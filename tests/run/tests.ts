import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { runStep, type Outcome, type StepOptions } from './step'

export const runUnitTests = () => runTests('unit tests', ['--reporter=minimal'])

/** Walks through a built app; with names, only the journeys of the files so named. */
export const runJourneys = (app: string, chromium: string, names: string[] = []) =>
  runTests('journeys', ['--reporter=default', '--config', 'tests/journeys.config.ts', ...names], {
    env: { BUILT_APP: app, CHROMIUM: chromium },
    live: true,
  })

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
