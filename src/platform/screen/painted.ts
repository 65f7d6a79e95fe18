/** Resolves when what is drawn by now stands on the screen: at the start of the frame after it. */
export const painted = () =>
  new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)))
