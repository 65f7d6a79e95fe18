/**
 * Replaces a place in generated text. If it is no longer there, the build stops instead of silently
 * leaving something out.
 */
export function replaceKnown(text: string, known: string, next: string) {
  if (!text.includes(known)) throw new Error(`The build looks for ${known} and does not find it`)
  return text.replace(known, () => next)
}
