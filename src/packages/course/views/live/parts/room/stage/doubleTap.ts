const longestTap = 350
const longestPause = 300

/** Listeners that tell of two short taps in quick succession. */
export function doubleTap(tappedTwice: () => void) {
  let touchStartTime = 0
  let lastTapTime = -Infinity
  return {
    pointerdown: ({ timeStamp }: { timeStamp: number }) => void (touchStartTime = timeStamp),
    // Not `pointerup`: its click would hit whatever the full screen has just uncovered.
    click({ timeStamp }: { timeStamp: number }) {
      if (timeStamp - touchStartTime >= longestTap) return
      if (timeStamp - lastTapTime < longestPause) tappedTwice()
      lastTapTime = timeStamp
    },
  }
}
