import { setTimeout as pause } from 'node:timers/promises'

/**
 * A generous limit: the old engines draw without a graphics card, on machines that are busy with
 * other work.
 */
const patience = 60_000

/** Repeats a question until it has an answer, even after an error. */
export async function until<Value>(what: string, ask: () => Promise<Value>) {
  const end = Date.now() + patience
  let reason = ''
  while (Date.now() < end) {
    const answer = await ask().catch((error: Error) => void (reason = ` (${error.message})`))
    if (answer) return answer
    await pause(100)
  }
  throw new Error(`Waited in vain for ${what}${reason}`)
}
