import { chromium } from 'playwright-core'
import { preview } from 'vite'
import { findChromium } from '../browser/chromium'
import { buildApp } from '../run/app'
import { serveCompressed } from './compressed'
import { loadFirstTab, loadPlain, plainCopy } from './firstTab'
import { memory, openAndClose, openFirst } from './nextPage'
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
const server = await serveCompressed(new URL(school.resolvedUrls!.local[0]!).origin)
const browser = await chromium.launch({ executablePath: await findChromium() })

await compareFirstTab()
await onNewPhone(async (phone) => {
  await openFirst(phone)
  await openAndClose(phone, 3)
  const early = await memory(phone)
  const durations = await openAndClose(phone, 45)
  const late = await memory(phone)
  show('tap to the next page', `${median(durations.slice(0, 30)).toFixed()} ms`, 'at most 100 ms')
  const growth = `${(late / early).toFixed(2)} times (${megabytes(early)} to ${megabytes(late)})`
  show('memory after 50 pages, against 5', growth, 'at most 1.2 times')
})

await browser.close()
process.exit()

async function compareFirstTab() {
  const copy = await onNewPhone(async (phone) => {
    await loadFirstTab(phone)
    return plainCopy(phone)
  })
  server.add('/plain.html', 'text/html; charset=utf-8', copy.html)
  server.add('/plain.css', 'text/css', copy.css)

  const starts = []
  const plainStarts = []
  for (let round = 0; round < 5; round++) {
    starts.push(await onNewPhone(loadFirstTab))
    plainStarts.push(await onNewPhone(loadPlain))
  }
  const start = median(starts.map(({ shownAt }) => shownAt))
  const plain = median(plainStarts)
  const ratio = `${(start / plain).toFixed(1)} times (${start.toFixed()} to ${plain.toFixed()} ms)`
  show('cold start, against plain HTML and CSS', ratio, 'at most 2 times')
  const size = `${(starts[0]!.codeSize / 1000).toFixed()} kB`
  show('script and style of the first tab', size, 'at most 180 kB')
}

async function onNewPhone<Result>(measure: (phone: SlowPhone) => Promise<Result>) {
  const phone = await slowPhone(browser, server.address)
  try {
    return await measure(phone)
  } finally {
    await phone.close()
  }
}

function show(figure: string, value: string, goal: string) {
  console.log(`${figure.padEnd(40)} ${value.padEnd(32)} ${goal}`)
}

function median(values: number[]) {
  return values.toSorted((a, b) => a - b)[values.length >> 1]!
}

function megabytes(bytes: number) {
  return `${(bytes / 1e6).toFixed(1)} MB`
}
