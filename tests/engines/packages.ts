import { installPackages, mayInstall, onPath } from '../run/machine'
import { runStep } from '../run/step'
import { CannotRun } from './driver'

/** Without this font, every Chinese character shows as a box of a different width. */
export const chineseFont = 'fonts-noto-cjk'

/** Makes sure that the machine has these Debian packages. */
export async function needPackages(packages: string[]) {
  if (!onPath(['dpkg-query'])) throw new CannotRun('it needs Linux with Debian’s packages')
  const missing: string[] = []
  for (const name of packages) if (!(await isInstalled(name))) missing.push(name)
  if (missing.length === 0) return
  if (!mayInstall()) throw new CannotRun(`root has to run: apt-get install ${missing.join(' ')}`)
  if (!(await installPackages(missing))) throw new Error('apt-get could not install the packages')
}

async function isInstalled(name: string) {
  const { output } = await runStep(name, ['dpkg-query', '-W', '-f', '${db:Status-Status}\n', name])
  return output.split('\n').includes('installed')
}
