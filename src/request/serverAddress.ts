import { config } from '@/config'
import { getStorage, setStorage } from '@/platform/storage'
import { decryptDes, encryptDes } from '@/util/cipher'
import { logger } from '@/util/logger'

const log = logger('request/serverAddress')

const addressKey = 'o3l42g'
const listKey = 'tf6e41j'

/** Address of all three services: the one chosen after a network failure, else the built-in one. */
export function getServerUrl(): string {
  const stored = getStorage<string>(addressKey)
  if (!stored) return config.serverUrl
  try {
    const address = decryptDes(stored, config.serverKey)
    return isServer(address) ? address : config.serverUrl
  } catch (error) {
    log.info('The stored server address is unreadable', error)
    return config.serverUrl
  }
}

/** Tokens and passwords go there: besides the built-in address only https counts. */
const isServer = (address: unknown) =>
  typeof address === 'string' && (address === config.serverUrl || address.startsWith('https://'))

export const getCdnUrl = () => config.cdnUrl
export const getH5Url = () => config.h5Url

export function keepServerList(enciphered: string) {
  setStorage(listKey, enciphered)
}

/** Moves on to the server after the current one. Without a readable list nothing changes. */
export function chooseNextServer() {
  const servers = serverList()
  if (servers.length === 0) return
  const current = servers.findIndex(({ url }) => url === getServerUrl())
  const next = servers[(current + 1) % servers.length]!
  setStorage(addressKey, encryptDes(next.url, config.serverKey))
}

function serverList(): { url: string }[] {
  const stored = getStorage<string>(listKey)
  if (!stored) return []
  try {
    const list: unknown = JSON.parse(decryptDes(stored, config.serverKey))
    return Array.isArray(list) ? list.filter((entry) => isServer(entry?.url)) : []
  } catch (error) {
    log.info('The stored server list is unreadable', error)
    return []
  }
}
