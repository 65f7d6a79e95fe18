/** For steps in localStorage, which throws where it is full or forbidden. Then there is no result. */
export function attempt<Result>(step: () => Result) {
  try {
    return step()
  } catch {
    return undefined
  }
}
