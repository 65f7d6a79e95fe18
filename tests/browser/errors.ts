import type { Page } from 'playwright-core'

/** What goes wrong in the windows of one phone, whether or not anything looks wrong. */
export function watchErrors() {
  const seen: string[] = []
  // The browser asks for an icon by itself: where a page names none, and also without a network.
  const icon = /\/favicon\.\w+$/
  // A touch on trial (`settle`) is called off, also while the list that it has moved still scrolls.
  const touchOnTrial = /^Ignored attempt to cancel a touchstart event/
  const allowed = [icon, touchOnTrial]
  const expected: RegExp[] = []
  return {
    watch(page: Page) {
      page.on('pageerror', (error) => seen.push(error.stack || String(error)))
      page.on('console', (message) => {
        if (message.type() === 'error') seen.push(`${message.text()} ${message.location().url}`)
      })
    },
    allow: (pattern: RegExp) => void allowed.push(pattern),
    expect: (pattern: RegExp) => void expected.push(pattern),
    /** What went wrong without being expected, and what was expected and never came. */
    faults: () => [
      ...seen.filter((text) => ![...allowed, ...expected].some((pattern) => pattern.test(text))),
      ...expected
        .filter((pattern) => !seen.some((text) => pattern.test(text)))
        .map((pattern) => `Expected an error like ${pattern}, and none came`),
    ],
  }
}
