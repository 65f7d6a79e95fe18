/** Always picks the same entry for the same text, spread evenly over the list. */
export function steadyChoice<Entry>(list: readonly [Entry, ...Entry[]], text: string): Entry {
  let hash = 0
  for (const character of text) hash = (Math.imul(hash, 31) + character.codePointAt(0)!) >>> 0
  return list[hash % list.length]!
}
