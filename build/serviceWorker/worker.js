/* global entry, lengths, parcel */
// Keeps the built files on the phone, so that the app starts without a network. It answers for
// nothing else: no call to a service, no video. Whatever goes wrong in here, the browser goes on as
// if there were no worker: a phone that it locks out cannot be reached by any later version.
//
// A new version comes whole in the background, its page last, and the next start gets the newest
// page. Windows of the former version stay as they are, and still find their own files, since names
// change with the content. Once the last of them is closed, the new worker clears those away.

const { scope } = self.registration
const webPages = `${scope}hybrid/`
const storage = 'app-files'

/** The length of each file, by its address. The page is not among them. */
const files = new Map(Object.entries(lengths).map(([file, length]) => [scope + file, length]))
/** The only one whose name stays when it changes. */
const icon = `${scope}favicon.svg`

/** From here on, one large file comes sooner than many small ones. */
const many = 100
/** A browser opens six connections to a server. One is left to the page. */
const sideBySide = 5
/** What a small file takes of the disk besides its length. */
const diskBlock = 4096
/** In milliseconds. The network may be quicker than a worn-out disk. */
const patience = 3000

self.addEventListener('install', (event) => event.waitUntil(keepVersion()))
self.addEventListener('activate', (event) => event.waitUntil(takeOver()))
self.addEventListener('fetch', (event) => {
  const address = keptFor(event.request)
  if (!address) return
  const kept = findKept(address).catch(() => {})
  event.respondWith(answerWith(kept, event.request))
  event.waitUntil(kept.then((file) => file || restore()))
})

/** All pages of the app are one document, kept under the address of the first. */
function keptFor({ method, mode, url }) {
  if (method !== 'GET') return
  const file = url.split(/[?#]/)[0]
  if (file.startsWith(`${scope}assets/`) || file === icon) return file
  if (mode === 'navigate' && !url.startsWith(webPages)) return scope
}

async function findKept(address) {
  const file = await (await caches.open(storage)).match(address)
  // Read to its end first: a page that breaks off half-way could not offer another try.
  return address === scope && file ? new Response(await file.blob(), file) : file
}

async function answerWith(kept, request) {
  const late = new Promise((end) => setTimeout(end, patience))
  const file = await Promise.race([kept, late])
  return file ?? fetch(request).catch(async (error) => (await kept) ?? Promise.reject(error))
}

let restored

/** The learner or the browser may have deleted the files, and a disk can lose some. */
const restore = () => (restored ??= keepVersion().catch(() => {}))

/** What has come stays, also where the network goes before the last file. */
async function keepVersion() {
  const cache = await openWhole()
  const missing = await missingIn(cache)
  if (missing.length > many) {
    await makeSureOfRoom(missing, cache)
    await unpackParcel(cache).catch(() => {})
  }
  await fetchAll(await missingIn(cache), cache)
  // An older version that has taken over meanwhile has thrown away what it does not know.
  await fetchAll(await missingIn(cache), cache)
  await cache.put(icon, await fetchFile(icon))
  await cache.put(scope, await fetchFile(scope))
}

/** A cache that the phone has damaged answers nothing any more, but it can be deleted. */
async function openWhole() {
  const cache = await caches.open(storage)
  try {
    await cache.keys()
    return cache
  } catch {
    await caches.delete(storage)
    return caches.open(storage)
  }
}

/** Each start tries again to keep the files. On a full disk it must not fetch them each time. */
async function makeSureOfRoom(missing, cache) {
  const length = missing.reduce((sum, address) => sum + files.get(address) + diskBlock, 0)
  const trial = `${scope}trial`
  await cache.put(trial, new Response(new Uint8Array(length)))
  await cache.delete(trial)
}

async function fetchAll(missing, cache) {
  const fetchInTurn = async () => {
    for (let address; (address = missing.pop());) await cache.put(address, await fetchFile(address))
  }
  await Promise.all(Array.from({ length: sideBySide }, fetchInTurn))
}

async function missingIn(cache) {
  const known = new Set((await cache.keys()).map(({ url }) => url))
  return [...files.keys()].filter((address) => !known.has(address))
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
  if (await isWhole(first, address)) return first
  // The browser may hold an answer from a moment at which the file was not there yet, or not whole.
  const second = await fetch(address, { cache: 'reload' })
  if (await isWhole(second, address)) return second
  throw new Error(`${address} was answered with something else`)
}

/** Servers answer with a document for what they do not have, and for a while with the old one. */
async function isWhole(answer, address) {
  if (!answer.ok || answer.redirected) return false
  const content = await answer.clone().blob()
  if (address !== scope) return content.size === files.get(address)
  // Some networks add a script of their own to a document.
  const text = await content.text()
  return text.includes(entry) && text.includes('</html>')
}

async function takeOver() {
  await self.clients.claim()
  for (const name of await caches.keys()) if (isOutdated(name)) await caches.delete(name)
  const cache = await caches.open(storage)
  const old = (await cache.keys()).filter(({ url }) => url !== scope && !files.has(url))
  await Promise.all(old.map((request) => cache.delete(request)))
}

/** Former workers of the app have kept its files under these names. */
const isOutdated = (name) => name === 'app' || (name.startsWith('workbox-') && name.endsWith(scope))
