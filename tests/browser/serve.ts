import type { TestProject } from 'vitest/node'
import { serveBuilt } from './serveBuilt'

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the app and its demo school answer. */
    address: string
  }
}

/** Serves the app that BUILT_APP names, once for all journeys, unless APP names a running one. */
export default async function serve(project: TestProject) {
  if (process.env.APP) return project.provide('address', new URL(process.env.APP).origin)
  const { address, close } = await serveBuilt(process.env.BUILT_APP!)
  project.provide('address', address)
  return close
}
