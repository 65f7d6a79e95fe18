import { mkdirSync, writeFileSync } from 'node:fs'
import { within } from '../../src/util/within'
import { serveCopy } from '../browser/serveBuilt'
import type { Engine } from './driver'
import { learnerWith, type Learner } from './learner'
import { walk } from './walk'

const longestStep = 120_000
const longestCommand = 30_000

/**
 * Walks until a step fails, with a new browser and a new school. Returns how many steps have
 * passed.
 */
export async function walkIn(engine: Engine, app: string) {
  const server = await serveCopy(app)
  let learner: Learner | undefined
  let passed = 0
  try {
    learner = learnerWith(await within(longestStep, engine.start()), server)
    // The first request loads the school, which takes longer on a busy machine than the app waits.
    await learner.school.reset()
    for (const name of Object.keys(walk)) {
      if (!(await takeStep(learner, name, `${engine.name}: ${name}`))) break
      passed++
    }
  } catch (error) {
    console.log(`✗ ${engine.name} did not start\n${error}`)
  }
  await within(longestCommand, Promise.all([learner?.close(), server.close()])).catch(() => {})
  return passed
}

/** An error of the page fails the step, even if nothing looks wrong. Each step saves a picture. */
async function takeStep(learner: Learner, name: string, title: string) {
  const start = Date.now()
  const faults: unknown[] = []
  const attempt = <Value>(time: number, part: Promise<Value>) =>
    within(time, part).catch((error) => void faults.push(error))

  await attempt(longestStep, walk[name]!(learner))
  faults.push(...((await attempt(longestCommand, learner.takeFaults())) ?? []))
  const file = `tests/output/${title.replace(/\W+/g, '-')}.png`
  await within(longestCommand, learner.picture()).then(
    (picture) => keepPicture(file, picture),
    () => console.log(`No picture of ${title}`),
  )

  const seconds = ((Date.now() - start) / 1000).toFixed(1)
  console.log(`${faults.length > 0 ? '✗' : '✓'} ${title} (${seconds} s)`)
  if (faults.length > 0) console.log([...faults, `See ${file}`].join('\n'))
  return faults.length === 0
}

function keepPicture(file: string, picture: Buffer) {
  mkdirSync('tests/output', { recursive: true })
  writeFileSync(file, picture)
}
