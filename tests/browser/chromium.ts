import { installPackages, isProgram, mayInstall, onPath } from '../run/machine'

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
 * none, installs Debian's with a Chinese font, provided that this machine allows it.
 */
export async function findChromium(): Promise<string> {
  const named = process.env.CHROMIUM
  if (named) {
    if (isProgram(named)) return named
    throw new Error(`The setting CHROMIUM names ${named}, which is no program.`)
  }
  if (!onPath(names) && mayInstall())
    await installPackages(['chromium-headless-shell', 'fonts-noto-cjk'])
  const found = onPath(names)
  if (found) return found
  throw new Error('Browser tests need Chromium: install it, or name one in the setting CHROMIUM.')
}
