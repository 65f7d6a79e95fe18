import { cpSync, mkdtempSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { preview } from 'vite'

/** Serves a built app with a new demo school. */
export async function serveBuilt(folder: string, headers: Record<string, string> = {}) {
  const server = await preview({
    mode: 'demo',
    logLevel: 'error',
    build: { outDir: folder },
    preview: { host: '127.0.0.1', port: 0, open: false, headers },
  })
  const { port } = server.httpServer.address() as AddressInfo
  return { address: `http://127.0.0.1:${port}`, close: () => server.close() }
}

/** Serves a copy of a built app, which a newer version can replace. */
export async function serveCopy(built: string, headers?: Record<string, string>) {
  const folder = mkdtempSync(join(tmpdir(), 'app-'))
  cpSync(built, folder, { recursive: true })
  const { address, close } = await serveBuilt(folder, headers)
  return {
    address,
    folder,
    /** Changes the first file, and with it the document. */
    publish(newer: string) {
      const page = readFileSync(join(folder, 'index.html'), 'utf8')
      const [first] = /index-[\w-]+\.js/.exec(page)!
      renameSync(join(folder, 'assets', first), join(folder, 'assets', newer))
      for (const file of ['index.html', 'sw.js']) {
        const text = readFileSync(join(folder, file), 'utf8')
        writeFileSync(join(folder, file), text.replaceAll(first, newer))
      }
    },
    async close() {
      await close()
      rmSync(folder, { recursive: true })
    },
  }
}
