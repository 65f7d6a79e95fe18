/** Fetches the code for a mouse's drags, but not on a device that has fingers only. */
export function welcomeMouse() {
  if (!matchMedia('(any-pointer: fine), (pointer: none)').matches) return
  import('./dragWithMouse').then(
    ({ dragWithMouse }) => dragWithMouse(),
    // Clicks lead everywhere without it.
    () => {},
  )
}
