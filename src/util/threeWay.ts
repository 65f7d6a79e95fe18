/**
 * Two devices have changed the same record, which was `known` to both. Each field that was changed
 * here gets its value from here, and all others keep their `present` value. If some fields only make
 * sense together, such as those of a place, put them into one field first.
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

/** The same for a list of ids, which may be numbers or texts. The ids from here come first. */
export function changedIds<Id extends string | number>(known: Id[], here: Id[], present: Id[]) {
  const holds = (ids: Id[], id: Id) => ids.some((one) => one == id)
  return [
    ...here.filter((id) => !holds(known, id) || holds(present, id)),
    ...present.filter((id) => !holds(known, id) && !holds(here, id)),
  ]
}
