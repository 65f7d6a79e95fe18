/** Whether a version such as "1.10.0" is newer than another. Missing parts count as 0. */
export function isNewerVersion(offered: string, own: string) {
  const [theirs, ours] = [offered, own].map((version) => version.split('.').map(Number)) as [
    number[],
    number[],
  ]
  const length = Math.max(theirs.length, ours.length)
  for (let part = 0; part < length; part++) {
    const difference = (theirs[part] ?? 0) - (ours[part] ?? 0)
    if (difference) return difference > 0
  }
  return false
}
