/** How long requests wait, in milliseconds. */
export const timeout = 10_000
/** For requests that make the service create something first, such as a picture. */
export const makingTime = 60_000
export const pauseAfterStatus = 500
export const pauseAfterSilence = 800
/** For a service that asks phones to wait. It is random, so that they do not all return at once. */
export const pauseAfterPlea = () => 1000 + 2000 * Math.random()
/** For a question that follows a request without an answer. */
export const lastChance = 3000

/** After this time without an answer, a page continues with what the phone knows. */
export const aMoment = 2000

/** With these a gateway answers for services that are down. */
export const isOutage = (status: number) => [502, 503, 504].includes(status)
/** The service is too busy to deal with the request. */
export const asksForPatience = (status?: number) => status === 408 || status === 429
/** The service is too busy or has failed, so the same request may succeed later. */
export const mayPass = (status: number) => status >= 500 || asksForPatience(status)
