import { spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** The browser that the setting CHROMIUM names, else the first one on the PATH. */
export function findChromium(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram)
}

function isProgram(file: string) {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}

/** Finds the browser, or installs Debian's with a Chinese font where this machine allows it. */
export function requireChromium(): string {
  const found = findChromium() ?? (installChromium() ? findChromium() : undefined)
  if (!found || !existsSync(found))
    throw new Error(
      process.env.CHROMIUM
        ? `The setting CHROMIUM names ${process.env.CHROMIUM}, which is not there.`
        : 'The browser tests need Chromium: install it, or name one in the setting CHROMIUM.',
    )
  return found
}

function installChromium() {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return false
  console.log('Installing Chromium …')
  const run = (...parameters: string[]) =>
    spawnSync('apt-get', parameters, {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    }).status === 0
  run('update', '-qq')
  return run('install', '-qq', '-y', '--no-install-recommends', 'chromium', 'fonts-noto-cjk')
}
