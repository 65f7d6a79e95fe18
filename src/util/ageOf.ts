/**
 * How long ago this phone noted a moment, in milliseconds. If that lies in the future, the phone's
 * clock has been set back since, and the distance counts instead.
 */
export const ageOf = (moment: number) => Math.abs(Date.now() - moment)
