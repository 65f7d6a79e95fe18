import type { TestProject } from 'vitest/node'
import { serveBuilt } from './serveBuilt'

declare module 'vitest' {
  interface ProvidedContext {
    /** The address of the app and its demo school. */
    address: string
  }
}

/**
 * Serves the app in the folder BUILT_APP, once for all journeys. If APP names a running one, uses
 * that.
 */
export default async function serve(project: TestProject) {
  if (process.env.APP) return project.provide('address', new URL(process.env.APP).origin)
  const { address, close } = await serveBuilt(process.env.BUILT_APP!)
  project.provide('address', address)
  return close
}
