/** Splits the title of a group's poster into its two lines. */
export function titleLines(title: string): [string, string] {
  const { length } = [...title]
  if (length <= 20) return [title, '']
  const shown = length > 40 ? [...[...title].slice(0, 36), ...'......'] : [...title]
  return [shown.slice(0, 19).join(''), shown.slice(19, length).join('')]
}
