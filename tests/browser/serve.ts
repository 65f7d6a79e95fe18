import type { AddressInfo } from 'node:net'
import type { TestProject } from 'vitest/node'
import { preview } from 'vite'

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the app and its demo school answer. */
    address: string
  }
}

/** Serves the app that BUILT_APP names, once for all journeys, unless APP names a running one. */
export default async function serve(project: TestProject) {
  if (process.env.APP) return project.provide('address', new URL(process.env.APP).origin)
  // The demo school writes its times as local ones, and the journeys' phones are in this zone.
  process.env.TZ = 'Asia/Shanghai'
  const server = await preview({
    mode: 'demo',
    logLevel: 'error',
    build: { outDir: process.env.BUILT_APP },
    preview: { host: '127.0.0.1', port: 0, open: false },
  })
  const { port } = server.httpServer.address() as AddressInfo
  project.provide('address', `http://127.0.0.1:${port}`)
  return () => server.close()
}
