import { config } from '@/config'
import { getStorage, setStorage } from '@/platform/storage'
import { decryptDes, encryptDes } from '@/util/cipher'

const addressKey = 'o3l42g'
const listKey = 'tf6e41j'

/** Address of all three services: the one chosen after a network failure, else the built-in one. */
export function getServerUrl(): string {
  const stored = getStorage<string>(addressKey)
  if (!stored) return config.serverUrl
  try {
    const address = decryptDes(stored, config.serverKey)
    return /^https?:\/\//.test(address) ? address : config.serverUrl
  } catch (error) {
    console.info('The stored server address is unreadable', error)
    return config.serverUrl
  }
}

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
    return Array.isArray(list) ? list.filter((entry) => typeof entry?.url === 'string') : []
  } catch (error) {
    console.info('The stored server list is unreadable', error)
    return []
  }
}
