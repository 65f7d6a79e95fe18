/** Splits a time span into days, hours, minutes and seconds, each with at least two digits. */
export function timeParts(seconds: number, { days = true } = {}) {
  const left = Math.max(0, Math.floor(seconds))
  const hours = Math.floor(left / 3600)
  return {
    day: padded(days ? Math.floor(hours / 24) : 0),
    hour: padded(days ? hours % 24 : hours),
    minute: padded(Math.floor(left / 60) % 60),
    second: padded(left % 60),
  }
}

/** Adds a zero before a single digit. */
export const padded = (count: number) => String(count).padStart(2, '0')
