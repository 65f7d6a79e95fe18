import { beginDrag } from './drag'
import { draggableAt } from './draggable'

/** Lets a mouse drag whatever a finger swipes, in the whole window. */
export function dragWithMouse() {
  let drag: ReturnType<typeof beginDrag> | undefined
  let isClickOfDrag = false

  function end(event: PointerEvent) {
    if (!drag) return
    isClickOfDrag = drag.hasMoved()
    // The click follows at once or not at all.
    setTimeout(() => (isClickOfDrag = false))
    drag.end(event)
    drag = undefined
  }

  onMouse('pointerdown', (press) => {
    isClickOfDrag = false
    const draggable = press.button === 0 && draggableAt(press)
    drag = draggable ? beginDrag(press, draggable) : undefined
  })
  // The button may have been released over a frame or a menu, which sends no event.
  onMouse('pointermove', (event) => (event.buttons & 1 ? drag?.move(event) : end(event)))
  onMouse('pointerup', end)
  onMouse('pointercancel', end)

  forbid('click', () => isClickOfDrag)
  forbid('selectstart', () => drag !== undefined)
  forbid('dragstart', () => drag !== undefined)
}

type PointerType = `pointer${'down' | 'move' | 'up' | 'cancel'}`

function onMouse(type: PointerType, hear: (event: PointerEvent) => void) {
  addEventListener(type, (event) => event.pointerType === 'mouse' && hear(event), true)
}

function forbid(type: string, applies: () => boolean) {
  const stop = (event: Event) => {
    if (!applies()) return
    event.preventDefault()
    event.stopPropagation()
  }
  addEventListener(type, stop, true)
}
