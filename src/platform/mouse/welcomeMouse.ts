/** Loads the code for dragging with a mouse, except on devices that only have a touch screen. */
export function welcomeMouse() {
  if (!matchMedia('(any-pointer: fine), (pointer: none)').matches) return
  import('./dragWithMouse').then(
    ({ dragWithMouse }) => dragWithMouse(),
    // Everything can be reached by clicks without it.
    () => {},
  )
}
