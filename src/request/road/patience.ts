/** How long calls wait, in milliseconds. */
export const timeout = 10_000
/** For what a service has to make first, such as a picture. */
export const makingTime = 60_000
export const pauseAfterStatus = 500
export const pauseAfterSilence = 800
/** For a question that has already waited for a call to which no answer came. */
export const lastChance = 3000

/** With these a service is too busy to say anything of the call. */
export const asksForPatience = (status?: number) => status === 408 || status === 429
