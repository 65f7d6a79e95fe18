/* global entry, files, parcel */
// Keeps the built files on the phone, so that the app starts without a network. It answers for
// nothing else: no call to a service, no video. A new version is fetched whole in the background
// and takes over once every window of the old one is closed, so two versions are never mixed.

const { scope } = self.registration
const webPages = `${scope}hybrid/`
const openCache = () => caches.open('app')

/** By the address at which the app asks for a file, the one under which it is kept. */
const kept = new Map(
  files.map((file) => [new URL(file.split('?')[0], scope).href, new URL(file, scope).href]),
)

/** From here on, one large file comes sooner than many small ones. */
const many = 100
/** A browser opens six connections to a server. One is left to the page. */
const sideBySide = 5

self.addEventListener('install', (event) => event.waitUntil(fetchMissing()))
self.addEventListener('activate', (event) => event.waitUntil(takeOver()))
self.addEventListener('fetch', (event) => {
  const address = keptFor(event.request)
  if (address) event.respondWith(answerFor(address, event.request))
})

/** What has come stays, also where the network goes before the last file. */
async function fetchMissing() {
  const cache = await openCache()
  if ((await missingIn(cache)).length > many) await unpackParcel(cache).catch(() => {})
  const missing = await missingIn(cache)
  const fetchInTurn = async () => {
    for (let address; (address = missing.pop());) await cache.put(address, await fetchFile(address))
  }
  await Promise.all(Array.from({ length: sideBySide }, fetchInTurn))
}

async function missingIn(cache) {
  const known = new Set((await cache.keys()).map(({ url }) => url))
  return [...kept.values()].filter((address) => !known.has(address))
}

/** The parcel holds the text of all scripts and styles, by name. */
async function unpackParcel(cache) {
  const answer = await fetch(scope + parcel, { priority: 'low', cache: 'no-store' })
  if (!answer.ok) return
  const texts = Object.entries(await answer.json())
  const unpack = ([file, text]) => {
    const type = file.endsWith('.css') ? 'text/css' : 'text/javascript'
    return cache.put(scope + file, new Response(text, { headers: { 'content-type': type } }))
  }
  await Promise.all(texts.map(unpack))
}

async function fetchFile(address) {
  const first = await fetch(address, { priority: 'low' })
  if (await isFile(first, address)) return first
  // The browser may hold an answer from a moment at which the file was not there yet.
  const second = await fetch(address, { cache: 'reload' })
  if (await isFile(second, address)) return second
  throw new Error(`${address} was answered with something else`)
}

/** Servers answer with a document for what they do not have, and for a while with the old one. */
async function isFile(answer, address) {
  if (!answer.ok || answer.redirected) return false
  if (address === kept.get(scope)) return (await answer.clone().text()).includes(entry)
  return !answer.headers.get('content-type')?.includes('text/html')
}

async function takeOver() {
  const cache = await openCache()
  const addresses = new Set(kept.values())
  const old = (await cache.keys()).filter(({ url }) => !addresses.has(url))
  await Promise.all(old.map((request) => cache.delete(request)))
  await self.clients.claim()
}

/** All pages of the app are one document. */
function keptFor({ method, mode, url }) {
  if (method !== 'GET') return
  const isPage = mode === 'navigate' && !url.startsWith(webPages)
  return kept.get(url.split(/[?#]/)[0]) ?? (isPage ? kept.get(scope) : undefined)
}

async function answerFor(address, request) {
  const cache = await openCache()
  return (await cache.match(address)) ?? fetch(request)
}
