import { spawn } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

export interface Outcome {
  name: string
  failed: boolean
  output: string
  seconds: number
}

export interface TestOutcome extends Outcome {
  tests: { passed: number; failed: number }
}

/** Runs a program of the project's own packages; its output is shown at once or handed back. */
export function runStep(
  name: string,
  command: string[],
  { env = {}, live = false }: { env?: Record<string, string>; live?: boolean } = {},
): Promise<Outcome> {
  const start = Date.now()
  const child = spawn(join('node_modules/.bin', command[0]!), command.slice(1), {
    env: { ...process.env, ...env },
    stdio: ['ignore', live ? 'inherit' : 'pipe', live ? 'inherit' : 'pipe'],
  })
  let output = ''
  child.stdout?.on('data', (text) => (output += text))
  child.stderr?.on('data', (text) => (output += text))
  return new Promise((resolve) => {
    const end = (failed: boolean) =>
      resolve({ name, failed, output, seconds: (Date.now() - start) / 1000 })
    child.on('error', (error) => {
      output += error.message
      end(true)
    })
    child.on('close', (code) => end(code !== 0))
  })
}

/** Runs tests and counts them. A run that fails without a failed test counts as one. */
export async function runTests(
  name: string,
  parameters: string[],
  options?: Parameters<typeof runStep>[2],
): Promise<TestOutcome> {
  const folder = mkdtempSync(join(tmpdir(), 'tests-'))
  const report = join(folder, 'report.json')
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${report}`]
  const outcome = await runStep(name, ['vitest', 'run', ...reporters, ...parameters], options)
  const tests = countTests(report)
  rmSync(folder, { recursive: true })
  return { ...outcome, tests: { ...tests, failed: tests.failed || Number(outcome.failed) } }
}

function countTests(report: string) {
  try {
    const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(report, 'utf8'))
    return { passed: Number(numPassedTests), failed: Number(numFailedTests) }
  } catch {
    return { passed: 0, failed: 0 }
  }
}
