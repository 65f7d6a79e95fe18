import { aMoment, lastChance } from './patience'
import { getServerUrl } from './serverAddress'

/** Any answer counts, also a refusal. */
const isAnswered = (patience: number) =>
  fetch(`${getServerUrl()}/`, {
    method: 'HEAD',
    mode: 'no-cors',
    cache: 'no-store',
    signal: AbortSignal.timeout(patience),
  }).then(
    () => true,
    () => false,
  )

/**
 * Whether a request would not even leave the phone. The browser overlooks some networks, so when it
 * says "offline", this asks the server; any answer proves it wrong.
 */
export const isCutOff = async () => !navigator.onLine && !(await isAnswered(lastChance))

/** Whether no answer comes. In a tunnel the browser still says "online", so this asks the server. */
export const isSilent = async () => !navigator.onLine || !(await isAnswered(aMoment))
