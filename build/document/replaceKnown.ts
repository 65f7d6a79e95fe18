/** A place in generated text that is no longer there stops the build, in place of a silent loss. */
export function replaceKnown(text: string, known: string, next: string) {
  if (!text.includes(known)) throw new Error(`The build looks for ${known} and does not find it`)
  return text.replace(known, () => next)
}
