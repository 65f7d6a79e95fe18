import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { gzipSync } from 'node:zlib'
import { pause } from '@/util/pause'
import { line } from './slowPhone'

interface Answer {
  status: number
  type: string
  body: Buffer
}

const worthwhile = /text|javascript|json|svg/
/**
 * The files that a real server lets the phone store, because their names change with their content.
 */
const lasting = /^\/(mobile\/assets\/|demo\/pictures\/|plain\.css)/

/**
 * Compresses what the preview server sends, as a real server does. Each file is compressed only
 * once, so that no measurement includes it.
 */
export async function serveCompressed(address: string) {
  const files = new Map<string, Answer>()
  const toWorker = slowLine()

  const server = createServer(async (request, response) => {
    const url = request.url ?? '/'
    const chunks: Buffer[] = []
    for await (const chunk of request) chunks.push(chunk)
    const known = files.get(url)
    const answer = known ?? (await ask(address + url, request, Buffer.concat(chunks)))
    if (!known && url.startsWith('/mobile/assets/')) files.set(url, answer)
    if (request.headers.referer?.endsWith('/sw.js')) await toWorker(answer.body.length)
    response.writeHead(answer.status, {
      'content-type': answer.type,
      ...(lasting.test(url) && { 'cache-control': 'max-age=31536000, immutable' }),
      'content-length': answer.body.length,
      ...(worthwhile.test(answer.type) && { 'content-encoding': 'gzip' }),
    })
    response.end(answer.body)
  })
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening))

  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    add: (url: string, type: string, text: string) =>
      void files.set(url, { status: 200, type, body: gzipSync(text) }),
    close: () => server.close(),
  }
}

/** The browser slows down the requests of its pages, but not those of a worker. */
function slowLine() {
  let freeAt = 0
  return (bytes: number) => {
    freeAt = Math.max(freeAt, performance.now()) + (bytes / line.throughput) * 1000
    return pause(freeAt - performance.now() + line.latency)
  }
}

async function ask(
  url: string,
  { method, headers }: { method?: string; headers: NodeJS.Dict<string | string[]> },
  body: Buffer,
): Promise<Answer> {
  const { host: _host, connection: _connection, ...passed } = headers
  const answer = await fetch(url, {
    method,
    headers: passed as Record<string, string>,
    body: body.length > 0 ? new Uint8Array(body) : undefined,
  })
  const type = answer.headers.get('content-type') ?? ''
  const plain = Buffer.from(await answer.arrayBuffer())
  return { status: answer.status, type, body: worthwhile.test(type) ? gzipSync(plain) : plain }
}
