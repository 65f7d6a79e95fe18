/* global entry, lengths, parcel */
// Stores the built files on the phone, so that the app starts without a network. It answers no
// other requests: none to a service and none for a video. If anything fails in here, the browser goes
// on as if there were no worker. A phone that the worker locked out could never get a better version.
//
// A new version is downloaded in the background, its page last, and the next start gets the newest
// page. Windows of the old version stay as they are. They still find their own files, because names
// change with the content. The new worker deletes those files once the last such window is closed.

const { scope } = self.registration
const webPages = `${scope}hybrid/`
const storage = 'app-files'

/** The length of each file, by its address. The page is not in this list. */
const files = new Map(Object.entries(lengths).map(([file, length]) => [scope + file, length]))
/** The only file that keeps its name when its content changes. */
const icon = `${scope}favicon.svg`

/** If more files than this are missing, one large file arrives sooner than many small ones. */
const many = 100
/** A browser opens six connections to a server. This leaves one of them to the page. */
const sideBySide = 5
/** The disk space that a small file takes besides its length. */
const diskBlock = 4096
/** How many milliseconds to wait for the disk, and then for the network, before asking the other. */
const patience = 2000
/** A disk that is storing hundreds of files answers nothing else, so the start comes first. */
const headStart = 5000
const week = 7 * 24 * 3600_000

self.addEventListener('install', (event) => event.waitUntil(keepVersion()))
// Every start waits for the end of this event, so a slow disk must not delay it.
self.addEventListener('activate', (event) => event.waitUntil(Promise.race([takeOver(), late()])))
self.addEventListener('fetch', (event) => {
  const address = keptFor(event.request)
  if (!address) return
  const kept = findKept(address).catch(() => {})
  event.respondWith(answerWith(kept, event.request))
  event.waitUntil(kept.then((file) => isCurrent(file) || refill()))
})

/** All pages of the app share one document, which is stored under the address of the first page. */
function keptFor({ method, mode, url }) {
  if (method !== 'GET') return
  const file = url.split(/[?#]/)[0]
  if (file.startsWith(`${scope}assets/`) || file === icon) return file
  if (mode === 'navigate' && !url.startsWith(webPages)) return scope
}

async function findKept(address) {
  const file = await (await caches.open(storage)).match(address)
  // Read the page to its end first. If it broke off half-way, it could not offer another try.
  return address === scope && file ? new Response(await file.blob(), file) : file
}

async function answerWith(kept, request) {
  const soon = () => Promise.race([kept, late()])
  const file = await soon()
  if (isCurrent(file)) return file
  const older = () => kept.then((file) => file ?? Promise.reject(new Error('Nothing is kept')))
  const fromServer = async () => {
    const answer = await fetch(request)
    // During an outage, a server answers with an error page, which leads nowhere.
    return answer.status < 500 ? answer : ((await soon()) ?? answer)
  }
  return Promise.any([fromServer().catch(older), late().then(older)])
}

const pause = (time) => new Promise((end) => setTimeout(end, time))
const late = () => pause(patience)

/**
 * If the disk is full, the phone cannot store a new version. It must not keep the old one for ever,
 * so a stored page counts for a week. After that the worker asks the network first.
 */
function isCurrent(file) {
  const isPage = file?.headers.get('content-type')?.startsWith('text/html')
  return isPage ? Date.now() - Date.parse(file.headers.get('date')) < week : Boolean(file)
}

let refilled

/** The learner or the browser may have deleted the files, and a disk can lose some. */
const refill = () =>
  (refilled ??= pause(headStart)
    .then(keepVersion)
    .catch(() => {}))

/** Files that have arrived stay, even if the network fails before the last one. */
async function keepVersion() {
  const cache = await openWhole()
  const missing = await missingIn(cache)
  if (missing.length > many) {
    await makeSureOfRoom(missing, cache)
    await unpackParcel(cache).catch(() => {})
  }
  await fetchAll(await missingIn(cache), cache)
  // An older version may have taken over meanwhile, and deleted the files that it did not know.
  await fetchAll(await missingIn(cache), cache)
  await cache.put(icon, await fetchFile(icon))
  await cache.put(scope, await fetchFile(scope))
}

/** A cache that the phone has damaged fails on every request, but it can still be deleted. */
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

/** Every start tries again to store the files. If the disk is full, it must not download them. */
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
  // The browser may have cached an answer from before the whole file was on the server.
  const second = await fetch(address, { cache: 'reload' })
  if (await isWhole(second, address)) return second
  throw new Error(`${address} was answered with something else`)
}

/**
 * A server may answer with a page if it lacks a file, and with the old page soon after a release.
 */
async function isWhole(answer, address) {
  if (!answer.ok || answer.redirected) return false
  const content = await answer.clone().blob()
  if (address !== scope) return content.size === files.get(address)
  // The length proves nothing here: some networks add a script of their own to a page.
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

/** Earlier workers of the app stored its files under these names. */
const isOutdated = (name) => name === 'app' || (name.startsWith('workbox-') && name.endsWith(scope))
