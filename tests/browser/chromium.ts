import { chromium } from 'playwright-core'
import { installPackages, isProgram, mayInstall, onPath } from '../run/machine'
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
 * Finds the browser named by the setting CHROMIUM, or else the first one on the PATH. If there is
 * none, installs Debian's with a Chinese font, or downloads one where that is not possible.
 */
export async function findChromium(): Promise<string> {
  const named = process.env.CHROMIUM
  if (named) {
    if (isProgram(named)) return named
    throw new Error(`The setting CHROMIUM names ${named}, which is no program.`)
  }
  const found = onPath(names) ?? (await downloaded().catch(() => undefined))
  if (found) return found
  if (mayInstall()) await installPackages(['chromium-headless-shell', 'fonts-noto-cjk'])
  return onPath(names) ?? download()
}

/** Starts the downloaded browser, which shows where it is and that this machine can run it. */
async function downloaded() {
  const server = await chromium.launchServer()
  const program = server.process().spawnfile
  await server.close()
  return program
}

async function download() {
  const libraries = mayInstall() ? ['--with-deps'] : []
  const { failed } = await runStep(
    'Chromium',
    ['playwright-core', 'install', '--only-shell', ...libraries, 'chromium'],
    { live: true },
  )
  if (!failed) return downloaded()
  throw new Error('Browser tests need Chromium: install it, or name one in the setting CHROMIUM.')
}
