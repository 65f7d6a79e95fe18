import { getServerUrl } from './serverAddress'

const patience = 3000

/**
 * Whether a call would not even leave the phone. The browser's own word is not enough, since it
 * overlooks some networks: only then it costs a question, which any answer at all refutes.
 */
export const isCutOff = async () =>
  !navigator.onLine &&
  fetch(`${getServerUrl()}/`, {
    method: 'HEAD',
    mode: 'no-cors',
    cache: 'no-store',
    signal: AbortSignal.timeout(patience),
  }).then(
    () => false,
    () => true,
  )
