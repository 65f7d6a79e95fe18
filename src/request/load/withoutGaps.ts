/** A service may send null in place of something that was deleted. */
export const withoutGaps = <Entry>(list: Entry[]) => list.filter((entry) => entry != null)
