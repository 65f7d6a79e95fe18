import type { buildApp } from './app'
import { runStep, type Outcome } from './step'

/** Searches the built files for anything that the oldest phones lack. */
export async function checkFloor(app: ReturnType<typeof buildApp>): Promise<Outcome> {
  const { failed, folder } = await app
  if (failed)
    return { name: 'floor', failed, output: 'There is no app to look through.', seconds: 0 }
  return runStep('floor', ['tsx', 'tests/floor/check.ts', folder])
}
