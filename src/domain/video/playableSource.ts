/**
 * Returns the address it is given unchanged, whatever it holds.
 */
export const playableSource = (videoUrl: string) => videoUrl
