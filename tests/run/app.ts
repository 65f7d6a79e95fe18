import { rmSync } from 'node:fs'
import { resolve } from 'node:path'
import { runStep } from './step'

/** Builds the app as it is delivered, but with the demo school; several runs can build at once. */
export async function buildApp() {
  const folder = resolve(`node_modules/.cache/app-${process.pid}`)
  process.on('exit', () => rmSync(folder, { recursive: true, force: true }))
  const parameters = ['--mode', 'demo', '--outDir', folder, '--logLevel', 'warn', '--bypass-lock']
  const outcome = await runStep('build', ['vite', 'build', ...parameters])
  return { ...outcome, folder }
}

export const journeys = (folder: string, filters: string[] = []) => ({
  parameters: ['--config', 'tests/journeys.config.ts', ...filters],
  options: { env: { BUILT_APP: folder }, live: true },
})
