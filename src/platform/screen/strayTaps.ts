/** In milliseconds. Whoever taps more slowly has seen what lies there. */
const longestPause = 600
/** In points: how far apart the taps of one finger at one spot are. */
const fingerWidth = 24
/** Two taps on the arrow that follow each other faster than this mean one step back. */
const doubleTap = 300
/** In milliseconds: how often to look under the finger, and how long after its last tap. */
const lookEvery = 100
const lookFor = 30_000

const controls = 'a, button, input, label, select, textarea, [tabindex]'
const backArrow = '[aria-label="返回"]'
/** These order, pay, send or answer a question: what they do cannot be taken back. */
const deeds = '.van-button, [data-deed]'
/** The page that another one is still sliding over, and a sheet that goes: they are done with. */
const leaving = '[data-page].covered, .van-popup[class*="-leave-active"]'

interface Burst {
  /** What lay under the first tap, and the control that the browser found for it nearby. */
  owners: Element[]
  /** The owners of the burst before, if something else has come up at its spot only now. */
  formerOwners?: Element[]
  x: number
  y: number
  /** Those that the browser took for one. A touch that stops a gliding list is none. */
  taps: number
  lastTime: number
  lastPause: number
}

/**
 * A burst of taps at one spot belongs to what lay under its first tap. An impatient finger's further
 * taps were not meant for what has come up there since, and land on nothing. However slowly the
 * finger taps, a deed's button must have been there for a while.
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

  /** A swipe is no tap. */
  function lift({ type, clientX, clientY }: PointerEvent) {
    if (burst && (type === 'pointercancel' || !isNear(burst, clientX, clientY))) burst = undefined
  }

  function click(event: MouseEvent) {
    // The keyboard and scripts click without a count.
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

/** Knows when something else has come up where the last tap was. */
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
 * Some things are one control, though a tap brings up another entry or button under the finger: a
 * wheel, a paper, the stage of a player.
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

/** Then nothing has come up, and the finger has chosen a neighbour. */
function hasStayed({ owners, x, y }: Burst) {
  const control = controlUnder(x, y)
  return control !== null && owners.includes(control)
}

/** Every page has an arrow of its own at the same spot. */
const isNextStepBack = ({ owners, lastPause }: Burst, control: Element) =>
  lastPause > doubleTap &&
  control.matches(backArrow) &&
  owners.some((owner) => owner.matches(backArrow))
