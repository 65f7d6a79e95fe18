/*
 * Windows of one browser share the disk, and take turns by Web Locks. Without https there are none,
 * and a browser that may store nothing refuses them. Then the turns hold only within this window.
 */
const turns = new Map<string, Promise<unknown>>()

/**
 * Runs a step once nobody else runs one under this name. A window that the browser has frozen keeps
 * its lock, so a wait longer than `patience` milliseconds rejects.
 */
export const withLock = <Result>(name: string, step: () => Promise<Result>, patience?: number) =>
  navigator.locks ? withWebLock(name, step, patience) : inTurn(name, step)

function inTurn<Result>(name: string, step: () => Promise<Result>): Promise<Result> {
  const result = (turns.get(name) ?? Promise.resolve()).then(step)
  const turn: Promise<unknown> = result
    .catch(() => {})
    .then(() => turns.get(name) === turn && turns.delete(name))
  turns.set(name, turn)
  return result
}

/** WebKit releases the locks of a page that is left. If the page comes back, its steps go on. */
function withWebLock<Result>(
  name: string,
  step: () => Promise<Result>,
  patience?: number,
): Promise<Result> {
  let begun: Promise<Result> | undefined
  const signal = patience ? AbortSignal.timeout(patience) : undefined
  return navigator.locks
    .request(name, { signal }, () => (begun = step()))
    .catch((error) => {
      if (begun) return begun
      if (error.name === 'SecurityError') return inTurn(name, step)
      if (error.name !== 'AbortError' || signal?.aborted) throw error
      return withWebLock(name, step, patience)
    })
}

export const thisWindow = `window-${Math.random().toString(36).slice(2, 10)}`

let isMarked = false

/** Makes this window visible to the others for as long as it lives. */
export function markWindow() {
  if (!isMarked)
    navigator.locks
      ?.request(thisWindow, () => new Promise(() => {}))
      .catch(() => (isMarked = false))
  isMarked = true
}

/** This window and all others that are still open. */
export async function livingWindows() {
  const { held = [] } = (await navigator.locks?.query().catch(() => undefined)) ?? {}
  return [thisWindow, ...held.flatMap(({ name }) => (name?.startsWith('window-') ? [name] : []))]
}
