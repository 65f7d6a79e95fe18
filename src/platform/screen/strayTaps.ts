/** In milliseconds. Whoever taps more slowly has seen what lies there. */
const longestPause = 600
/** In points: how far apart the taps of one finger at one spot are. */
const fingerWidth = 24
/** Two taps on the arrow that follow each other faster than this mean one step back. */
const doubleTap = 300

const controls = 'a, button, input, label, select, textarea, [tabindex]'
const backArrow = '[aria-label="返回"]'
/** The page that another one is still sliding over. It has done what it was tapped for. */
const covered = '[data-page].covered'

interface Burst {
  /** What lay under the first tap, and the control that the browser found for it nearby. */
  owners: Element[]
  x: number
  y: number
  taps: number
  lastTime: number
  lastPause: number
}

/**
 * A burst of taps at one spot belongs to what lay under its first tap. An impatient finger's further
 * taps were not meant for what has come up there since, and land on nothing.
 */
export function ignoreStrayTaps() {
  let burst: Burst | undefined

  function press({ isPrimary, target, clientX: x, clientY: y, timeStamp }: PointerEvent) {
    if (!isPrimary) return
    const lastPause = burst ? timeStamp - burst.lastTime : Infinity
    if (!burst || lastPause > longestPause || !isNear(burst, x, y))
      burst = { owners: [controlAt(target as Element)], x, y, taps: 0, lastTime: 0, lastPause }
    Object.assign(burst, { taps: burst.taps + 1, lastTime: timeStamp, lastPause })
  }

  /** A swipe is no tap. */
  function lift({ type, clientX, clientY }: PointerEvent) {
    if (burst && (type === 'pointercancel' || !isNear(burst, clientX, clientY))) burst = undefined
  }

  function click(event: MouseEvent) {
    // The keyboard and scripts click without a count.
    if (!burst || event.detail === 0) return
    const control = controlAt(event.target as Element)
    if (burst.taps === 1 || hasStayed(burst)) burst.owners.push(control)
    const isMeant = burst.owners.includes(control) || isNextStepBack(burst, control)
    if (isMeant && !control.closest(covered)) return
    event.preventDefault()
    event.stopImmediatePropagation()
  }

  addEventListener('pointerdown', press, true)
  addEventListener('pointerup', lift, true)
  addEventListener('pointercancel', lift, true)
  addEventListener('click', click, true)
}

/** A wheel is one control, and so is a paper, though each tap turns another entry under the finger. */
const controlAt = (element: Element) =>
  element.closest('.van-picker-column, [data-turns]') ?? element.closest(controls) ?? element

const isNear = ({ x, y }: Burst, otherX: number, otherY: number) =>
  Math.hypot(otherX - x, otherY - y) < fingerWidth

/** Then nothing has come up, and the finger has chosen a neighbour. */
function hasStayed({ owners, x, y }: Burst) {
  const element = document.elementFromPoint(x, y)
  return element !== null && owners.includes(controlAt(element))
}

/** Every page has an arrow of its own at the same spot. */
const isNextStepBack = ({ owners, lastPause }: Burst, control: Element) =>
  lastPause > doubleTap &&
  control.matches(backArrow) &&
  owners.some((owner) => owner.matches(backArrow))
