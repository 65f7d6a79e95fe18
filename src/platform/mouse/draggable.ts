/** The UI kit's slides, wheels, sliders and lists that are pulled down listen to touches only. */
const kitParts = '.van-swipe, .van-picker-column, .van-slider, .van-pull-refresh'
const fields = 'input, textarea, select, [contenteditable]'

/** What a finger could move from the place of a press. */
export interface Draggable {
  wantsTouches: boolean
  /** The nearest row that scrolls sideways. */
  row?: Element
}

export function draggableAt(press: PointerEvent): Draggable | undefined {
  const target = press.target as Element
  if (target.closest(fields) || isOnScrollBar(press)) return
  const around = press.composedPath().filter((node): node is Element => node instanceof Element)
  const wantsTouches = target.closest(kitParts) !== null
  const row = around.find(scrollsSideways)
  if (wantsTouches || row || around.some(followsPointerItself)) return { wantsTouches, row }
}

const scrollsSideways = (element: Element) =>
  element.scrollWidth > element.clientWidth &&
  /auto|scroll/.test(getComputedStyle(element).overflowX)

/** Whatever does so has told the browser to leave sideways swipes to it. */
const followsPointerItself = (element: Element) =>
  /none|^pan-y/.test(getComputedStyle(element).touchAction)

function isOnScrollBar({ target, offsetY }: PointerEvent) {
  return scrollsSideways(target as Element) && offsetY > (target as Element).clientHeight
}
