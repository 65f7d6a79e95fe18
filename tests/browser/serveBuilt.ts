import type { AddressInfo } from 'node:net'
import { preview } from 'vite'

/** Serves a built app with a demo school that starts out new. */
export async function serveBuilt(folder: string) {
  const server = await preview({
    mode: 'demo',
    logLevel: 'error',
    build: { outDir: folder },
    preview: { host: '127.0.0.1', port: 0, open: false },
  })
  const { port } = server.httpServer.address() as AddressInfo
  return { address: `http://127.0.0.1:${port}`, close: () => server.close() }
}
