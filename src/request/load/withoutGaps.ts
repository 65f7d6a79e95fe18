/** A service may list nothing in the place of a thing that is gone. */
export const withoutGaps = <Entry>(list: Entry[]) => list.filter((entry) => entry != null)
