/** Resolves when everything drawn so far is on the screen, at the start of the next frame. */
export const painted = () =>
  new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)))
