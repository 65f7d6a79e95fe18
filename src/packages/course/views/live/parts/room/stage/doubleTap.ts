const longestTap = 350
const longestPause = 300

/** Listeners that call `tappedTwice` after two short taps in quick succession. */
export function doubleTap(tappedTwice: () => void) {
  let touchStartTime = 0
  let lastTapTime = -Infinity
  return {
    pointerdown: ({ timeStamp }: { timeStamp: number }) => void (touchStartTime = timeStamp),
    // Not `pointerup`, because the click that follows would hit whatever full screen has just
    // uncovered.
    click({ timeStamp }: { timeStamp: number }) {
      if (timeStamp - touchStartTime >= longestTap) return
      if (timeStamp - lastTapTime < longestPause) tappedTwice()
      lastTapTime = timeStamp
    },
  }
}
