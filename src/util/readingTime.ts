const perCharacter = 150
const longest = 10_000

/** How long a message shows, in milliseconds: a long reason takes longer to read. */
export const readingTime = (text: string, atLeast = 1500) =>
  Math.min(longest, Math.max(atLeast, text.length * perCharacter))
