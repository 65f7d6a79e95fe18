/** In milliseconds. Anyone who taps more slowly has seen what lies there. */
const longestPause = 600
/** How far apart the taps of one finger at one spot can be, in points. */
const fingerWidth = 24
/**
 * Two taps on the arrow only go back two steps if they are further apart than this, in
 * milliseconds.
 */
const doubleTap = 300
/** How often to look under the finger, and for how long after its last tap, in milliseconds. */
const lookEvery = 100
const lookFor = 30_000

const controls = 'a, button, input, label, select, textarea, [tabindex]'
const backArrow = '[aria-label="返回"]'
/** These order, pay, send or answer a question, which cannot be undone. */
const deeds = '.van-button, [data-deed]'
/**
 * The page that another one is still sliding over, and a closing sheet. Neither takes taps any
 * more.
 */
const leaving = '[data-page].covered, .van-popup[class*="-leave-active"]'

interface Burst {
  /** The element under the first tap, and the control that the browser found for it nearby. */
  owners: Element[]
  /** The owners of the previous burst, if another control has only just appeared at its spot. */
  formerOwners?: Element[]
  x: number
  y: number
  /**
   * The touches that the browser counted as taps. A touch that stops a gliding list does not count.
   */
  taps: number
  lastTime: number
  lastPause: number
}

/**
 * A burst of taps at one spot belongs to what lay under its first tap. If something else appears
 * there, the further taps of an impatient finger were not meant for it, and are ignored. A deed's
 * button must have been there for a while, however slowly the finger taps.
 */
export function ignoreStrayTaps() {
  let burst: Burst | undefined
  const spot = watchSpot()

  function press({ isPrimary, target, clientX: x, clientY: y, timeStamp }: PointerEvent) {
    if (!isPrimary) return
    const lastPause = burst ? timeStamp - burst.lastTime : Infinity
    const isNearLast = !!burst && isNear(burst, x, y)
    if (!burst || lastPause > longestPause || !isNearLast || burst.taps === 0) {
      const isNew = isNearLast && timeStamp - spot.changedAt() < longestPause
      const formerOwners = isNew ? burst?.owners : undefined
      const owners = [controlAt(target as Element)]
      burst = { owners, formerOwners, x, y, taps: 0, lastTime: 0, lastPause }
      spot.watch(x, y)
    }
    Object.assign(burst, { lastTime: timeStamp, lastPause })
  }

  /** A swipe does not count as a tap. */
  function lift({ type, clientX, clientY }: PointerEvent) {
    if (burst && (type === 'pointercancel' || !isNear(burst, clientX, clientY))) burst = undefined
  }

  function click(event: MouseEvent) {
    // Clicks by the keyboard or a script have no count.
    if (!burst || event.detail === 0) return
    burst.taps++
    const control = controlAt(event.target as Element)
    if (burst.formerOwners && control.matches(deeds)) burst.owners = burst.formerOwners
    else if (burst.taps === 1 || hasStayed(burst)) burst.owners.push(control)
    const isMeant = burst.owners.includes(control) || isNextStepBack(burst, control)
    if (isMeant && !control.closest(leaving)) return
    event.preventDefault()
    event.stopImmediatePropagation()
  }

  addEventListener('pointerdown', press, true)
  addEventListener('pointerup', lift, true)
  addEventListener('pointercancel', lift, true)
  addEventListener('click', click, true)
}

/** Notices when another control appears at the spot of the last tap. */
function watchSpot() {
  let spot: { x: number; y: number; control: Element | null; until: number } | undefined
  let changedAt = -Infinity
  let looking: ReturnType<typeof setInterval> | undefined

  function look() {
    const now = performance.now()
    if (!spot || now > spot.until) return clearInterval(looking)
    const control = controlUnder(spot.x, spot.y)
    if (control !== spot.control) changedAt = now
    spot.control = control
  }

  return {
    watch(x: number, y: number) {
      clearInterval(looking)
      looking = setInterval(look, lookEvery)
      spot = { x, y, control: controlUnder(x, y), until: performance.now() + lookFor }
      changedAt = -Infinity
    },
    changedAt() {
      look()
      return changedAt
    },
  }
}

/**
 * Some elements count as one control, although a tap brings another entry or button under the
 * finger: a wheel, a paper, the stage of a player.
 */
const controlAt = (element: Element) =>
  element.closest(`${backArrow}, .van-picker-column, [data-one-control]`) ??
  element.closest(controls) ??
  element

function controlUnder(x: number, y: number) {
  const element = document.elementFromPoint(x, y)
  return element && controlAt(element)
}

const isNear = ({ x, y }: Burst, otherX: number, otherY: number) =>
  Math.hypot(otherX - x, otherY - y) < fingerWidth

/**
 * If the first control is still there, nothing has appeared, and the finger has chosen a neighbour.
 */
function hasStayed({ owners, x, y }: Burst) {
  const control = controlUnder(x, y)
  return control !== null && owners.includes(control)
}

/** Every page has its own arrow at the same spot. */
const isNextStepBack = ({ owners, lastPause }: Burst, control: Element) =>
  lastPause > doubleTap &&
  control.matches(backArrow) &&
  owners.some((owner) => owner.matches(backArrow))
