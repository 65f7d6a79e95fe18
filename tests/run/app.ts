import { rmSync } from 'node:fs'
import { resolve } from 'node:path'
import { runStep } from './step'

/**
 * Builds the app as it is delivered, but with the demo school. Several runs can build at the same
 * time.
 */
export async function buildApp(mode: 'demo' | 'production' = 'demo') {
  const folder = resolve(`node_modules/.cache/${mode}-${process.pid}`)
  process.on('exit', () => rmSync(folder, { recursive: true, force: true }))
  const parameters = ['--mode', mode, '--outDir', folder, '--logLevel', 'warn', '--bypass-lock']
  // The check of the floor uses the source maps to name the source of its findings.
  if (mode === 'production') parameters.push('--sourcemap', 'hidden')
  const outcome = await runStep(`${mode} build`, ['vite', 'build', ...parameters])
  return { ...outcome, folder }
}
