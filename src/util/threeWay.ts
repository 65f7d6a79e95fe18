/**
 * Puts what was changed here onto what others have made of it meanwhile. Both began with `known`.
 * What several fields say together, such as a place, is one field of the record that is given.
 */
export function changedRecord<Fields extends object>(
  known: Fields,
  here: Fields,
  present: Fields,
): Fields {
  const isSame = (key: keyof Fields) => JSON.stringify(here[key]) === JSON.stringify(known[key])
  const keys = Object.keys(here) as (keyof Fields)[]
  return Object.fromEntries(keys.map((key) => [key, (isSame(key) ? present : here)[key]])) as Fields
}

/** The same for a list of ids, which may be numbers or texts. This one's order goes first. */
export function changedIds<Id extends string | number>(known: Id[], here: Id[], present: Id[]) {
  const holds = (ids: Id[], id: Id) => ids.some((one) => one == id)
  return [
    ...here.filter((id) => !holds(known, id) || holds(present, id)),
    ...present.filter((id) => !holds(known, id) && !holds(here, id)),
  ]
}
