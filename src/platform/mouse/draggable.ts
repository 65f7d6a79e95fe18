/** The UI kit's slides, wheels, sliders and pull-down lists listen to touches only. */
const kitParts = '.van-swipe, .van-picker-column, .van-slider, .van-pull-refresh'
const fields = 'input, textarea, select, [contenteditable]'

/** What a finger could move from where the mouse was pressed. */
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

/** Such an element has told the browser that it handles sideways swipes itself. */
const followsPointerItself = (element: Element) =>
  /none|^pan-y/.test(getComputedStyle(element).touchAction)

function isOnScrollBar({ target, offsetY }: PointerEvent) {
  return scrollsSideways(target as Element) && offsetY > (target as Element).clientHeight
}
