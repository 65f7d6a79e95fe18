import { aMoment, isOutage, lastChance } from './patience'
import { getServerUrl } from './serverAddress'

/**
 * Any answer counts, also a refusal. This asks below the address of the services, because the root
 * may answer although they are down, or the other way round.
 */
const answerWithin = (patience: number) =>
  fetch(`${getServerUrl()}/api-pro/`, {
    method: 'HEAD',
    mode: 'no-cors',
    cache: 'no-store',
    signal: AbortSignal.timeout(patience),
  }).catch(() => undefined)

/**
 * Whether a request would not even leave the phone. The browser overlooks some networks, so when it
 * says "offline", this asks the server; any answer proves it wrong.
 */
export const isCutOff = async () => !navigator.onLine && !(await answerWithin(lastChance))

/**
 * Whether the services are out of reach or down. In a tunnel the browser still says "online", so
 * this asks them.
 */
export async function isSilent() {
  const answer = navigator.onLine && (await answerWithin(aMoment))
  return !answer || isOutage(answer.status)
}
