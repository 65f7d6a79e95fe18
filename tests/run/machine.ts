/*
 * Finds programs on this machine and installs Debian packages where the user is root and apt-get
 * exists.
 */
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'
import { runStep } from './step'

/** The first of these programs that is on the PATH. */
export function onPath(programs: string[]) {
  const folders = (process.env.PATH ?? '').split(delimiter)
  // The order of the names comes before that of the folders: the first name is looked for in the
  // whole PATH before the second.
  return programs.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram)
}

export function isProgram(file: string) {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}

/**
 * Windows has no getuid, so the answer there is false.
 */
export const mayInstall = () => process.getuid?.() === 0 && Boolean(onPath(['apt-get']))

/** Installs Debian packages, and returns whether that worked. */
export async function installPackages(packages: string[]) {
  console.log(`Installing with apt-get: ${packages.join(' ')} …`)
  // A failed update is printed but does not stop the installation, whose outcome alone is
  // returned.
  await aptGet(['update'])
  return aptGet(['install', '-y', '--no-install-recommends', ...packages])
}

async function aptGet(parameters: string[]) {
  const { failed, output } = await runStep('apt-get', ['apt-get', '-qq', ...parameters], {
    env: { DEBIAN_FRONTEND: 'noninteractive' },
  })
  if (failed) console.log(output)
  return !failed
}
