/* global entry, files, parcel */
// Keeps the built files on the phone, so that the app starts without a network. It answers for
// nothing else: no call to a service, no video. A new version is fetched whole in the background
// and begins with the next start beside which no other window is open. So two never run at once,
// and each finds all its files, since their names change with their content.

const { scope } = self.registration
const webPages = `${scope}hybrid/`
const openCache = () => caches.open('app')

/** By the address at which the app asks for a file, the one under which it is kept. */
const kept = new Map(
  files.map((file) => [new URL(file.split('?')[0], scope).href, new URL(file, scope).href]),
)

/** The page of a newer version that runs already, while its worker waits for the end of this one. */
const begun = `${scope}begun`

/** From here on, one large file comes sooner than many small ones. */
const many = 100
/** A browser opens six connections to a server. One is left to the page. */
const sideBySide = 5

self.addEventListener('install', (event) => event.waitUntil(fetchMissing()))
self.addEventListener('activate', (event) => event.waitUntil(takeOver()))
self.addEventListener('message', (event) => event.waitUntil(answerStart(event)))
self.addEventListener('fetch', (event) => {
  const address = keptFor(event.request)
  if (address) event.respondWith(answerFor(address, event.request))
})

/** What has come stays, also where the network goes before the last file. */
async function fetchMissing() {
  const cache = await openCache()
  if ((await missingIn(cache)).length > many) await unpackParcel(cache).catch(() => {})
  await fetchAll(await missingIn(cache), cache)
  // An older version that has taken over meanwhile has thrown away what it does not know.
  await fetchAll(await missingIn(cache), cache)
}

async function fetchAll(missing, cache) {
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
  const file = url.split(/[?#]/)[0]
  if (file.startsWith(`${scope}assets/`)) return file
  const isPage = mode === 'navigate' && !url.startsWith(webPages)
  return kept.get(file) ?? (isPage ? kept.get(scope) : undefined)
}

async function answerFor(address, request) {
  const cache = await openCache()
  const find = async () => (await cache.match(address)) ?? fetch(request)
  if (address !== kept.get(scope) || !self.registration.waiting) return find()
  return withQuestion((await cache.match(begun)) ?? (await find()))
}

/**
 * Has the window ask the newer version before it shows a page. Here nobody could tell whether it is
 * the only one: the page that it leaves counts as open until this answer has come.
 */
async function withQuestion(page) {
  const text = JSON.stringify(await page.text()).replaceAll('<', '\\u003c')
  const headers = new Headers(page.headers)
  headers.delete('content-length')
  const question = `<meta charset="utf-8" /><script>(${startPage})(${text})</script>`
  return new Response(`<!doctype html>${question}`, { headers })
}

/** Runs in the window. */
async function startPage(page) {
  const patience = 2000
  const askNewer = async () => {
    const { waiting } = await navigator.serviceWorker.getRegistration()
    const { port1, port2 } = new MessageChannel()
    waiting.postMessage(Date.now() + patience, [port2])
    port1.start()
    return new Promise((resolve) => {
      port1.addEventListener('message', ({ data }) => resolve(data))
      setTimeout(resolve, patience)
    })
  }
  const newer = await askNewer().catch(() => {})
  document.open()
  document.write(newer ?? page)
  document.close()
}

let isNext = false

/** The newer version gives its page to a window that starts, unless an older one is still open. */
async function answerStart({ source, data: waitsUntil, ports: [port] }) {
  const mayBegin = isNext || (await isOnlyWindow(source))
  if (!mayBegin || Date.now() > waitsUntil) return port.postMessage(undefined)
  isNext = true
  const cache = await openCache()
  const page = await cache.match(kept.get(scope))
  await cache.put(begun, page.clone())
  port.postMessage(await page.text())
}

async function isOnlyWindow({ id }) {
  const windows = await self.clients.matchAll({ type: 'window', includeUncontrolled: true })
  const isApp = ({ url }) => url.startsWith(scope) && !url.startsWith(webPages)
  return !windows.some((other) => other.id !== id && isApp(other))
}
