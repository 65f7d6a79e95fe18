import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'
import { runStep } from '../run/step'

// The shell without windows walks the journeys in three quarters of the time.
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
]

/**
 * The browser that the setting CHROMIUM names, else the first one on the PATH. Where there is none,
 * Debian's is installed with a Chinese font, if this machine allows it.
 */
export async function findChromium(): Promise<string> {
  const named = process.env.CHROMIUM
  if (named) {
    if (isProgram(named)) return named
    throw new Error(`The setting CHROMIUM names ${named}, which is no program.`)
  }
  const found = onPath(names) ?? ((await installChromium()) ? onPath(names) : undefined)
  if (found) return found
  throw new Error('Browser tests need Chromium: install it, or name one in the setting CHROMIUM.')
}

async function installChromium() {
  if (process.getuid?.() !== 0 || !onPath(['apt-get'])) return false
  console.log('Installing Chromium and a Chinese font with apt-get …')
  const install = 'install -qq -y --no-install-recommends chromium-headless-shell fonts-noto-cjk'
  for (const parameters of ['update -qq', install]) {
    const command = ['apt-get', ...parameters.split(' ')]
    const { failed, output } = await runStep('apt-get', command, {
      env: { DEBIAN_FRONTEND: 'noninteractive' },
    })
    if (failed) console.log(output)
  }
  return true
}

function onPath(programs: string[]) {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return programs.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram)
}

function isProgram(file: string) {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}
