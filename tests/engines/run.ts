import { buildApp } from '../run/app'
import { chromium92 } from './chromium92'
import { CannotRun, type Engine } from './driver'
import { prepareApp } from './prepareApp'
import { walk } from './walk'
import { walkIn } from './walkIn'
import { webKit } from './webKit'

/**
 * `npm run engines` builds the app and walks through its main ways, in the oldest Chromium that it
 * supports and in WebKit. `npm run engines -- webkit` uses only the engine with that name.
 */
const wanted = new RegExp(process.argv[2] ?? '', 'i')
const engines = [chromium92, webKit].filter(({ name }) => wanted.test(name))
const steps = Object.keys(walk).length
const mostMinutes = 25
const total = { passed: 0, failed: 0, skipped: 0 }

// The demo school writes local times, and the browsers take their time zone from here.
process.env.TZ = 'Asia/Shanghai'
// The browsers only end with this program if it exits in an orderly way.
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit(1))
setTimeout(fail, mostMinutes * 60_000, `Given up after ${mostMinutes} minutes.`)

if (engines.length === 0) fail(`No engine is named ${process.argv[2]}.`)
const app = await buildApp()
if (app.failed) fail(app.output)
prepareApp(app.folder)
for (const engine of engines) await tryEngine(engine)
end()

async function tryEngine(engine: Engine) {
  try {
    await engine.prepare()
  } catch (error) {
    const isSkipped = error instanceof CannotRun
    const verdict = isSkipped ? `- ${engine.name} is skipped` : `✗ ${engine.name} was not fetched`
    console.log(`${verdict}: ${(error as Error).message}`)
    total[isSkipped ? 'skipped' : 'failed'] += steps
    return
  }
  let passed = await walkIn(engine, app.folder)
  if (passed < steps) {
    console.log(`${engine.name} is walked once more.`)
    passed = await walkIn(engine, app.folder)
    console.log(`${passed < steps ? 'Failed twice' : 'Unsteady'}: ${engine.name}`)
  }
  // If a step fails, the steps after it are not reached and count as failed too.
  total.passed += passed
  total.failed += steps - passed
}

function fail(reason: string): never {
  console.log(reason)
  total.failed++
  end()
}

function end(): never {
  const { passed, failed, skipped } = total
  console.log(`${passed} passed, ${failed} failed${skipped > 0 ? `, ${skipped} skipped` : ''}`)
  process.exit(Number(failed > 0))
}
