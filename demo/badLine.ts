import { setTimeout } from 'node:timers/promises'

export interface BadLine {
  bytesPerSecond?: number
  /** The connection breaks after this many bytes of the answer. */
  breakAfter?: number
}

const piecesPerSecond = 20

/** Sends an answer as over a slow connection, or over one that breaks. */
export async function overBadLine(answer: Response, { bytesPerSecond, breakAfter }: BadLine) {
  const bytes = new Uint8Array(await answer.arrayBuffer())
  const end = Math.min(bytes.length, breakAfter ?? Infinity)
  const pieceSize = bytesPerSecond ? Math.ceil(bytesPerSecond / piecesPerSecond) : end
  let sent = 0
  const body = new ReadableStream({
    async pull(line) {
      // Wait before a break too, so that the bytes before it arrive.
      await setTimeout(1000 / piecesPerSecond, undefined, { ref: false })
      if (sent < end) line.enqueue(bytes.subarray(sent, (sent = Math.min(end, sent + pieceSize))))
      else if (end < bytes.length) line.error('The line broke, as a test ordered')
      else line.close()
    },
  })
  const slowed = new Response(body, answer)
  slowed.headers.set('content-length', String(bytes.length))
  return slowed
}

const foreignPages = {
  gateway: { status: 504, title: '504 Gateway Time-out' },
  hotel: { status: 200, title: '请登录酒店 Wi-Fi' },
}

/** The answer of something between the phone and the school, such as a gateway. */
export function foreignPage(sender: keyof typeof foreignPages) {
  const { status, title } = foreignPages[sender]
  const headers = { 'content-type': 'text/html; charset=utf-8' }
  return new Response(`<html><body><h1>${title}</h1></body></html>`, { status, headers })
}
