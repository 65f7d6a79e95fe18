import { readFileSync, writeFileSync } from 'node:fs'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import { preview } from 'vite'

/** Puts the walk's ears and eyes into the built page, before its first script. */
export function prepareApp(folder: string) {
  const file = join(folder, 'index.html')
  const script = readFileSync(new URL('inPage.js', import.meta.url), 'utf8')
  const page = readFileSync(file, 'utf8')
  writeFileSync(
    file,
    page.replace('<script', () => `<script>${script}</script><script`),
  )
}

/** Serves a built app with a demo school that starts out new. */
export async function serve(folder: string) {
  const server = await preview({
    mode: 'demo',
    logLevel: 'error',
    build: { outDir: folder },
    preview: { host: '127.0.0.1', port: 0, open: false },
  })
  const { port } = server.httpServer.address() as AddressInfo
  return { address: `http://127.0.0.1:${port}`, close: () => server.close() }
}
