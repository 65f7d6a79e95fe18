import { spawn } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { resolve } from 'node:path'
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

/** Runs a program of the project's packages or of the machine. */
export function runStep(
  name: string,
  [program, ...parameters]: string[],
  { env, live }: StepOptions = {},
): Promise<Outcome> {
  const start = Date.now()
  const [file, ...all] = [...commandFor(program!), ...parameters]
  const child = spawn(file!, all, {
    env: { ...process.env, ...env },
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

/** Windows cannot start a package's program by its name, so Node starts the program's script. */
function commandFor(program: string) {
  const description = resolve('node_modules', program, 'package.json')
  if (!existsSync(description)) return [program]
  const { bin } = JSON.parse(readFileSync(description, 'utf8'))
  return [process.execPath, resolve('node_modules', program, bin[program] ?? bin)]
}
