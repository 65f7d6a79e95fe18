import { padded } from './timeParts'

/**
 * Writes a position or length in seconds as minutes and seconds. There are no hours: minutes go on
 * beyond 59.
 */
export const getNoteTime = (seconds = 0) =>
  `${padded(Math.floor(seconds / 60))}:${padded(Math.floor(seconds % 60))}`
