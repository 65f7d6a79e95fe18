/** The oldest engines that the app runs in. The build and the check in `tests/floor` read it here. */
export const floor = { chromium: 92, ios: 15 }

export const floorTargets = [`chrome${floor.chromium}`, `ios${floor.ios}`]

/**
 * Tells an engine below the floor by what came with those two versions, since browsers lie about
 * their number. It runs in the very oldest, and changes with the floor.
 */
export const isBelowFloor = `!(window.CSS && CSS.supports('aspect-ratio', '1')) || (/Chrome\\//.test(navigator.userAgent) && ![].at)`

/** What `src/fills` gives to the app's window, and how an engine shows that it has its own. */
export const filled = {
  '.at': '[].at',
  '.findLast': '[].findLast',
  '.findLastIndex': '[].findLastIndex',
  '.toReversed': '[].toReversed',
  '.toSorted': '[].toSorted',
  '.toSpliced': '[].toSpliced',
  '.with': '[].with',
  'Object.hasOwn': 'Object.hasOwn',
  'AbortSignal.timeout': 'AbortSignal.timeout',
  'AbortSignal.any': 'AbortSignal.any',
  '.throwIfAborted': 'AbortSignal.prototype.throwIfAborted',
  '.inert': `'inert' in document.head`,
  'var(--cqw, 1cqw)': `CSS.supports('width', '1cqw')`,
}
