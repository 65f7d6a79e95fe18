/**
 * Runs a step on localStorage, which throws when it is full or forbidden. Returns undefined then.
 */
export function attempt<Result>(step: () => Result) {
  try {
    return step()
  } catch {
    return undefined
  }
}
