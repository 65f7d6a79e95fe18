/** A position or length in seconds as minutes and seconds; the minutes may go beyond an hour. */
export function getNoteTime(seconds = 0): string {
  const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0')
  return `${twoDigits(seconds / 60)}:${twoDigits(seconds % 60)}`
}
