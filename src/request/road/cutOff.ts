import { getServerUrl } from './serverAddress'

const patience = 3000

/**
 * Whether a request would not even leave the phone. The browser overlooks some networks, so when it
 * says "offline", this asks the server; any answer proves it wrong.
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
