import { padded } from './timeParts'

/** A position or length in seconds as minutes and seconds; the minutes may go beyond an hour. */
export const getNoteTime = (seconds = 0) =>
  `${padded(Math.floor(seconds / 60))}:${padded(Math.floor(seconds % 60))}`
