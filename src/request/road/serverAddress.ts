import { config } from '@/config'
import { getStorage, setStorage } from '@/platform/storage'
import { logger } from '@/util/logger'

const log = logger('request/road/serverAddress')

const addressKey = 'o3l42g'
const listKey = 'tf6e41j'

/** Most phones never leave the built-in server, and so never need this code. */
const cipher = () => import('@/util/cipher')

let serverUrl: string = config.serverUrl

/**
 * Address of all three services: the one chosen after a network failure, or else the built-in one.
 */
export const getServerUrl = () => serverUrl
export const getCdnUrl = () => config.cdnUrl
/** For pages that the app itself opens. A link or code for others needs `siteAddress`. */
export const getH5Url = () => config.h5Url

/**
 * Tokens and passwords are sent there, so apart from the built-in address only https is allowed.
 */
const isServer = (address: unknown): address is string =>
  typeof address === 'string' && (address === config.serverUrl || address.startsWith('https://'))

/** Restores the server that an earlier run has chosen. Await it before the first request. */
export async function restoreServer() {
  const address = await deciphered(addressKey, String)
  serverUrl = isServer(address) ? address : config.serverUrl
}

export function keepServerList(enciphered: string) {
  setStorage(listKey, enciphered)
}

/** Switches to the next server in the list. Without a readable list nothing changes. */
export async function chooseNextServer() {
  const list = await deciphered(listKey, JSON.parse)
  const servers = Array.isArray(list) ? list.map((entry) => entry?.url).filter(isServer) : []
  if (servers.length === 0) return
  serverUrl = servers[(servers.indexOf(serverUrl) + 1) % servers.length]!
  setStorage(addressKey, (await cipher()).encryptDes(serverUrl, config.serverKey))
}

async function deciphered(key: string, read: (text: string) => unknown) {
  const stored = getStorage<string>(key)
  try {
    return stored && read((await cipher()).decryptDes(stored, config.serverKey))
  } catch (error) {
    log.info(`What is stored under ${key} is unreadable`, error)
    return undefined
  }
}
