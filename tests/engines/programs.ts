import { spawn, type SpawnOptions } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

const running = new Set<() => void>()
process.on('exit', () => running.forEach((end) => end()))

/**
 * Starts a program that ends with this one at the latest, together with everything that it has
 * started.
 */
export function startProgram([program, ...parameters]: string[], options: SpawnOptions = {}) {
  const child = spawn(program!, parameters, { stdio: 'ignore', ...options, detached: true })
  child.on('error', (error) => console.log(`${program}: ${error.message}`))
  function end() {
    if (!running.delete(end) || !child.pid) return
    try {
      process.kill(-child.pid, 'SIGKILL')
    } catch {
      // The program has already ended by itself.
    }
  }
  running.add(end)
  return { child, end }
}

/** A folder that is deleted at the end of this run. */
export function temporaryFolder() {
  const folder = mkdtempSync(join(tmpdir(), 'engines-'))
  process.on('exit', () => rmSync(folder, { recursive: true, force: true, maxRetries: 3 }))
  return folder
}
