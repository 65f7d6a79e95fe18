import { rmSync } from 'node:fs'
import { resolve } from 'node:path'
import { runStep } from './step'

/** Builds the app as it is delivered, but with the demo school. Several runs can build at once. */
export async function buildApp(mode: 'demo' | 'production' = 'demo') {
  const folder = resolve(`node_modules/.cache/${mode}-${process.pid}`)
  process.on('exit', () => rmSync(folder, { recursive: true, force: true }))
  const parameters = ['--mode', mode, '--outDir', folder, '--logLevel', 'warn', '--bypass-lock']
  // By them the check of the floor names the source of what it finds.
  if (mode === 'production') parameters.push('--sourcemap', 'hidden')
  const outcome = await runStep(`${mode} build`, ['vite', 'build', ...parameters])
  return { ...outcome, folder }
}
