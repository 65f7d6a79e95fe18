import { nextTick } from 'vue'
import { painted } from '@/platform/screen/painted'
import { isHeld, waitForRelease } from '@/request/signIn/authWait'
import type { Loadable } from '@/request/load/loadable'
import { pause } from '@/util/pause'
import { within } from '@/util/within'

type Part = Loadable<unknown>

/** It brings the banner's picture, and the lists' calls would keep it waiting. */
const theFrameAfter = () => pause(0)

/** The longest that the lists wait for the top of the page, in milliseconds. */
const patience = 500

/**
 * Loads parts of the home tab. What is being settled may bring another major, so each is asked for
 * once, after that. While the `top` of the page has nothing to show, it has the line to itself.
 */
export function loadInTurn(top: Part[]) {
  const due = new Set<Part>()
  let first: Promise<unknown> | undefined
  const start = (parts: Part[]) => Promise.all(parts.map((part) => due.delete(part) && part.load()))

  return async (wanted: Part[]) => {
    for (const part of wanted) due.add(part)
    // The first load follows no change, and leaves before the outlines are drawn.
    if (first || isHeld()) await waitForRelease().then(() => nextTick())
    if (top.some((part) => due.has(part))) first = start(top)
    if (first && top.some((part) => part.state === 'loading'))
      await within(patience, first.then(painted).then(theFrameAfter)).catch(() => {})
    await Promise.all([first, start([...due])])
  }
}
