/*
 * Checks which server address is restored from storage and how a failure moves along the stored
 * list. `restoreServer` reads the choice back after each move, so what counts is the stored
 * address and not the one in memory.
 */
import { expect, test, vi } from 'vitest'
import { config } from '@/config'
import { setStorage } from '@/platform/storage'
import { encryptDes } from '@/util/cipher'
import { chooseNextServer, getServerUrl, keepServerList, restoreServer } from './serverAddress'

const enciphered = (text: string) => encryptDes(text, config.serverKey)

test.each([
  ['an enciphered address', enciphered('https://b.example'), 'https://b.example'],
  ['an address without https', enciphered('http://b.example'), config.serverUrl],
  ['nothing', '', config.serverUrl],
  ['no cipher', 'Service unavailable', config.serverUrl],
  ['no address', enciphered('javascript:alert(1)'), config.serverUrl],
])('With %s stored the server is %s', async (_name, stored, server) => {
  vi.spyOn(console, 'info').mockImplementation(() => {})
  setStorage('o3l42g', stored)
  await restoreServer()
  expect(getServerUrl()).toBe(server)
})

test('A failure moves on to the next server, and from the last or an unknown one to the first', async () => {
  const servers = ['https://a.example', 'https://b.example']
  keepServerList(
    enciphered(JSON.stringify(['http://c.example', ...servers].map((url) => ({ url })))),
  )
  setStorage('o3l42g', '')
  const next = async () => {
    await chooseNextServer()
    await restoreServer()
    return getServerUrl()
  }
  // The http address is filtered out, which leaves two servers. An address outside the list has
  // index -1, so (-1 + 1) % 2 gives the first; after the second, (1 + 1) % 2 gives it too.
  expect([await next(), await next(), await next()]).toEqual([servers[0], servers[1], servers[0]])
  keepServerList('unreadable')
  expect(await next()).toBe(servers[0])
})
