import { readdirSync } from 'node:fs'
import { chromium } from 'playwright-core'
import { findChromium } from '../browser/chromium'
import { serveBuilt } from '../browser/serveBuilt'
import { buildApp } from '../run/app'
import type { Bench } from './bench'
import { serveCompressed } from './compressed'
import { slowPhone } from './slowPhone'

/**
 * Prints how fast and how large the built app is on a cheap phone. It compares each figure with its
 * goal, but never fails. Every file in `figures` measures one subject, and `npm run bench -- start`
 * runs only the one with that name.
 */
const app = await buildApp()
if (app.failed) {
  console.error(app.output)
  process.exit(1)
}
const school = await serveBuilt(app.folder)
const server = await serveCompressed(school.address)
const browser = await chromium.launch({ executablePath: await findChromium() })

const bench: Bench = {
  folder: app.folder,
  async onNewPhone(measure, options) {
    const phone = await slowPhone(browser, server.address, options)
    return measure(phone).finally(() => phone.close())
  },
  serve: server.add,
  show: (figure, value, goal) => console.log(`${figure.padEnd(56)} ${value.padEnd(32)} ${goal}`),
}

const names = process.argv.slice(2)
for (const file of readdirSync(new URL('figures', import.meta.url))) {
  if (names.length > 0 && !names.some((name) => file.startsWith(name))) continue
  const { default: measure } = await import(`./figures/${file}`)
  await measure(bench).catch((error: Error) => console.error(`${file} measured nothing`, error))
}

await browser.close()
process.exit()
