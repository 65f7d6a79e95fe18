/** Stops the recordings and videos in the texts below an element. */
export const silence = (texts?: Element | null) =>
  texts?.querySelectorAll<HTMLMediaElement>('audio, video').forEach((media) => media.pause())
