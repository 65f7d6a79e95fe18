/** The oldest engines that the app supports. The build and the check in `tests/floor` use them. */
export const floor = { chromium: 92, ios: 15 }

export const floorTargets = [`chrome${floor.chromium}`, `ios${floor.ios}`]

/**
 * Recognises an engine below the floor by features that came with these two versions, because
 * browsers lie about their version. It has to run in even the oldest engines. Change it together
 * with the floor.
 */
export const isBelowFloor = `!(window.CSS && CSS.supports('aspect-ratio', '1')) || (/Chrome\\//.test(navigator.userAgent) && ![].at)`

/** What `src/fills` adds to the app's window, and how to tell that an engine has it already. */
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
