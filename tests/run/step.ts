import { spawn } from 'node:child_process'
import { delimiter, resolve } from 'node:path'
import type { TestCount } from './countTests'

export interface Outcome {
  name: string
  failed: boolean
  output: string
  seconds: number
  tests?: TestCount
  /** Journeys that only passed at the second try. */
  unsteady?: string[]
}

export interface StepOptions {
  env?: Record<string, string>
  /** Shows the output as it comes, instead of returning it. */
  live?: boolean
}

const path = resolve('node_modules/.bin') + delimiter + process.env.PATH

/** Runs a program of the project's packages or of the machine. */
export function runStep(
  name: string,
  [program, ...parameters]: string[],
  { env, live }: StepOptions = {},
): Promise<Outcome> {
  const start = Date.now()
  const child = spawn(program!, parameters, {
    env: { ...process.env, PATH: path, ...env },
    stdio: live ? ['ignore', 'inherit', 'inherit'] : ['ignore', 'pipe', 'pipe'],
  })
  let output = ''
  child.stdout?.on('data', (text) => (output += text))
  child.stderr?.on('data', (text) => (output += text))
  return new Promise((settle) => {
    const end = (failed: boolean) =>
      settle({ name, failed, output, seconds: (Date.now() - start) / 1000 })
    child.on('error', (error) => {
      output += error.message
      end(true)
    })
    child.on('close', (code) => end(code !== 0))
  })
}
