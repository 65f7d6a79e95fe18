/** The queries of addresses differ in each answer if the service signs them. */
const textOf = (row: unknown) =>
  JSON.stringify(row, (_name, value: unknown) =>
    typeof value === 'string' && /^https?:/.test(value) ? value.split('?')[0] : value,
  )

const hasId = (row: unknown) =>
  Object.entries(Object(row)).some(([name, value]) => value && /^u?id$|Id$/.test(name))

/**
 * What a page adds to the ones before it, whose rows are `known` by their texts. A service may
 * repeat some that new ones have pushed back, or all of its last page for a number past the end.
 * Rows without an id, such as two learners with the same score, may be equal by chance: only a whole
 * page of them counts as repeated.
 */
export function newRows<Row>(known: Set<string>, page: Row[]) {
  const texts = page.map(textOf)
  const isNew = texts.map((text) => !known.has(text))
  if (!isNew.includes(true)) return []
  for (const text of texts) known.add(text)
  return page.filter((row, place) => isNew[place] || !hasId(row))
}
