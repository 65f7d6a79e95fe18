import { nextTick } from 'vue'
import { painted } from '@/platform/screen/painted'
import { isHeld, waitForRelease } from '@/request/road/hold'
import type { Loadable } from '@/request/load/loadable'
import { pause } from '@/util/pause'
import { within } from '@/util/within'

type Part = Loadable<unknown>

/** The next frame requests the banner's picture, which the requests for the lists would delay. */
const theFrameAfter = () => pause(0)

/** How long the lists wait for the top of the page at most, in milliseconds. */
const patience = 500

/**
 * Loads parts of the home tab. While requests are held back, the major may still change, so each
 * part loads only once, after that. While the `top` of the page has nothing to show, the other
 * parts wait for it.
 */
export function loadInTurn(top: Part[]) {
  const due = new Set<Part>()
  let first: Promise<unknown> | undefined
  const start = (parts: Part[]) =>
    Promise.all(parts.map((part) => due.delete(part) && part.load({ tells: false })))

  return async (wanted: Part[]) => {
    for (const part of wanted) due.add(part)
    // The first load does not follow a change, so it starts at once, before the outlines are drawn.
    if (first || isHeld()) await waitForRelease().then(() => nextTick())
    if (top.some((part) => due.has(part))) first = start(top)
    if (first && top.some((part) => part.state === 'loading'))
      await within(patience, first.then(painted).then(theFrameAfter)).catch(() => {})
    await Promise.all([first, start([...due])])
  }
}
