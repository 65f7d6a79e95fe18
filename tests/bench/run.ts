import { chromium } from 'playwright-core'
import { preview } from 'vite'
import { findChromium } from '../browser/chromium'
import { buildApp } from '../run/app'
import { serveCompressed } from './compressed'
import { loadFirstTab, loadPlain, plainCopy } from './firstTab'
import { slowPhone, type SlowPhone } from './slowPhone'

/** Prints how fast and how large the built app is on a cheap phone. It judges, but fails nothing. */
const app = await buildApp()
if (app.failed) {
  console.error(app.output)
  process.exit(1)
}
const school = await preview({
  mode: 'demo',
  logLevel: 'error',
  build: { outDir: app.folder },
  preview: { host: '127.0.0.1', port: 0, open: false },
})
const server = await serveCompressed(school.resolvedUrls!.local[0]!.replace(/\/mobile\/$/, ''))
const browser = await chromium.launch({ executablePath: await findChromium() })

async function onNewPhone<Result>(measure: (phone: SlowPhone) => Promise<Result>) {
  const phone = await slowPhone(browser, server.address)
  try {
    return await measure(phone)
  } finally {
    await phone.close()
  }
}

const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1]!

const copy = await onNewPhone(async (phone) => {
  await loadFirstTab(phone)
  return plainCopy(phone)
})
server.add('/plain.html', 'text/html; charset=utf-8', copy.html)
server.add('/plain.css', 'text/css', copy.css)

const starts = []
for (let round = 0; round < 5; round++)
  starts.push({ app: await onNewPhone(loadFirstTab), plain: await onNewPhone(loadPlain) })
const start = median(starts.map(({ app: { shownAt } }) => shownAt))
const plain = median(starts.map((round) => round.plain))
console.log(start, plain, starts[0]!.app.codeSize)

await browser.close()
server.close()
await school.close()
process.exit()
