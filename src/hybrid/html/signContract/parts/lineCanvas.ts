/**
 * In milliseconds. A longer pause between two strokes ends a character. This can be long: people
 * stop to think within a character, and nobody writes over one that is still visible.
 */
const pause = 2000
/** Dots are wider than lines, so that they are visible. */
const dotRadius = 1.5

/**
 * The writing pad. It draws what a finger or a mouse writes, and passes on each character as a
 * picture.
 */
export function lineCanvas(place: HTMLElement, onCharacter: (picture: string) => void) {
  const canvas = place.appendChild(document.createElement('canvas'))
  canvas.width = place.clientWidth
  canvas.height = place.clientHeight
  const pen = canvas.getContext('2d')!
  Object.assign(pen, { strokeStyle: '#000000', lineWidth: 1, lineCap: 'round' })

  /** The finger that is writing, and its last position. Others are ignored. */
  let writing: { pointerId: number; at: [number, number]; isTap: boolean } | undefined
  let hasInk = false
  let waiting: ReturnType<typeof setTimeout> | undefined

  function clear() {
    clearTimeout(waiting)
    hasInk = false
    pen.fillStyle = '#fff'
    pen.fillRect(0, 0, canvas.width, canvas.height)
  }

  /** Passes on what has been written so far, without waiting for the pause. */
  function endCharacter() {
    if (hasInk) onCharacter(canvas.toDataURL('image/png'))
    clear()
  }

  /** The canvas keeps its number of pixels when the window changes its size. */
  function pointOf({ clientX, clientY }: PointerEvent): [number, number] {
    const { left, top, width, height } = canvas.getBoundingClientRect()
    return [((clientX - left) * canvas.width) / width, ((clientY - top) * canvas.height) / height]
  }

  function begin(event: PointerEvent) {
    if (writing || event.button !== 0) return
    clearTimeout(waiting)
    canvas.setPointerCapture(event.pointerId)
    writing = { pointerId: event.pointerId, at: pointOf(event), isTap: true }
  }

  function extend(event: PointerEvent) {
    if (event.pointerId !== writing?.pointerId) return
    const [from, to] = [writing.at, pointOf(event)]
    if (from.join() === to.join()) return
    pen.beginPath()
    pen.moveTo(...from)
    pen.lineTo(...to)
    pen.stroke()
    Object.assign(writing, { at: to, isTap: false })
    hasInk = true
  }

  function dot([x, y]: [number, number]) {
    pen.fillStyle = '#000000'
    pen.beginPath()
    pen.arc(x, y, dotRadius, 0, 2 * Math.PI)
    pen.fill()
    hasInk = true
  }

  function lift({ pointerId }: PointerEvent) {
    if (pointerId !== writing?.pointerId) return
    if (writing.isTap) dot(writing.at)
    writing = undefined
    waiting = setTimeout(endCharacter, pause)
  }

  canvas.addEventListener('pointerdown', begin)
  canvas.addEventListener('pointermove', extend)
  canvas.addEventListener('pointerup', lift)
  canvas.addEventListener('pointercancel', lift)
  clear()
  return { side: canvas.width, clear, endCharacter }
}
