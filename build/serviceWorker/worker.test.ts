// @vitest-environment node
import { readFileSync } from 'node:fs'
import { runInNewContext } from 'node:vm'
import { beforeEach, expect, test, vi } from 'vitest'

const scope = 'https://school.example/mobile/'
const source = readFileSync(new URL('worker.js', import.meta.url), 'utf8')

/** The files on the server, the files that were requested, and the phone's caches by name. */
let server: Record<string, string>
let asked: string[]
let phone: Map<string, Map<string, Response>>
/** The longest text that the phone still has room for. */
let room: number
/** The work that goes on after the worker's last answer. */
let afterwards: Promise<unknown>
/** Runs on the phone while the next file is downloading. */
let meanwhile: (() => Promise<unknown>) | undefined

// The spies sit on objects that all tests share (`line`, `caches`, `Date`), so they have to be
// undone here as well as the data.
beforeEach(() => {
  vi.restoreAllMocks()
  server = { 'favicon.svg': 'icon' }
  asked = []
  phone = new Map()
  room = Infinity
  meanwhile = undefined
})

/**
 * Only a page gets `text/html`, which is what makes the worker check its age. `new Date()` ignores
 * a spy on `Date.now`, so the header keeps the real time.
 */
const answer = (text: string) => {
  const type = text.startsWith('<') ? 'text/html' : 'text/javascript'
  const date = new Date().toUTCString()
  return new Response(text, { headers: { 'content-type': type, date } })
}

/** A phone has no network while this rejects. */
const line = { fetch: fetchFromServer }
const outage = async () => new Response('503 Service Temporarily Unavailable', { status: 503 })

async function fetchFromServer(asking: string | { url: string }) {
  const address = typeof asking === 'string' ? asking : asking.url
  const file = address.slice(scope.length)
  asked.push(file)
  // Cleared before it runs, so the step happens once, even if it fetches something itself.
  const step = meanwhile
  meanwhile = undefined
  await step?.()
  // A missing file is answered with a page and status 200. The worker can notice this only by the
  // content.
  return answer(server[file] ?? '<title>The page for all that is missing</title>')
}

const caches = {
  keys: async () => [...phone.keys()],
  delete: async (name: string) => phone.delete(name),
  async open(name: string) {
    if (!phone.has(name)) phone.set(name, new Map())
    const files = phone.get(name)!
    return {
      keys: async () => [...files.keys()].map((url) => ({ url })),
      // A body can be read only once, so each match hands out a copy and the stored response stays
      // readable.
      match: async (url: string) => files.get(url)?.clone(),
      async put(url: string, file: Response) {
        const { size } = await file.clone().blob()
        // The limit applies to each response alone, not to the sum of what is stored.
        if (size > room) throw new DOMException('No room', 'QuotaExceededError')
        files.set(url, file)
      },
      delete: async ({ url }: { url: string }) => files.delete(url),
    }
  },
}

/** Starts the worker of a version that consists of the page, its first file and some others. */
function start(version: string, others: Record<string, string> = {}) {
  const entry = `assets/index-${version}.js`
  const known = { entry, parcel: `assets/parcel-${version}.json` }
  const files = Object.entries({ [entry]: version, 'favicon.svg': 'icon', ...others })
  // The number of characters equals the number of bytes only while the texts are plain ASCII.
  const lengths = Object.fromEntries(files.map(([file, text]) => [file, text.length]))
  const heard: Record<string, (event: object) => void> = {}
  const self = {
    registration: { scope },
    clients: { claim: () => {} },
    addEventListener: (name: string, listener: () => void) => (heard[name] = listener),
  }
  // The tests do not wait as long as a learner would.
  const soon = (end: () => void) => setTimeout(end, 50)
  // Looks up `line.fetch` at each call, so a spy that is set after the start still takes effect.
  const fetch = (asking: string) => line.fetch(asking)
  const phoneSide = { self, fetch, caches, setTimeout: soon, Date }
  // Each worker gets a context of its own, so several versions can run side by side. They share
  // `caches`, and thus one phone. Passing in `Date` lets a spy on `Date.now` reach the worker.
  runInNewContext(source, { ...known, lengths, ...phoneSide, Response, Uint8Array })

  // Resolving with the promise given to `waitUntil` makes the test wait for that work, and fail
  // with it.
  const waitFor = (name: string) => new Promise((waitUntil) => heard[name]!({ waitUntil }))
  const open = async (path: string, mode = 'navigate') => {
    const request = { method: 'GET', mode, url: scope + path }
    let given: Promise<Response> | undefined
    heard.fetch!({
      request,
      respondWith: (file: Promise<Response>) => (given = file),
      waitUntil: (work: Promise<unknown>) => (afterwards = work),
    })
    // This stays undefined if the worker did not call `respondWith`, which means that it left the
    // request to the browser.
    return given?.then((file) => file.text())
  }
  return { install: () => waitFor('install'), activate: () => waitFor('activate'), open }
}

/**
 * Only the page is replaced. Files of earlier versions stay on the server unless a new one has the
 * same name.
 */
const publish = (version: string, others: Record<string, string> = {}) =>
  Object.assign(server, others, {
    '': `<script src="assets/index-${version}.js"></html>`,
    [`assets/index-${version}.js`]: version,
  })

/**
 * Clears `asked` at the end, so a test sees only the requests made after the installation.
 */
async function keep(version: string, others: Record<string, string> = {}) {
  publish(version, others)
  const worker = start(version, others)
  await worker.install()
  await worker.activate()
  asked = []
  return worker
}

test('The next start gets a new version once it is complete, and older windows keep their files', async () => {
  const old = await keep('1', { 'assets/a-1.js': 'a', 'assets/b-1.js': 'b' })
  const files = { 'assets/a-1.js': 'a', 'assets/b-2.js': 'b, changed' }
  publish('2', files)
  const next = start('2', files)
  // This runs during the first download of version 2. The page is stored last, so the old one must
  // still be there.
  meanwhile = async () => expect(await old.open('')).toContain('index-1')
  await next.install()
  expect(asked).toEqual(expect.arrayContaining(['assets/b-2.js', 'assets/index-2.js']))
  expect(asked).not.toContain('assets/a-1.js')

  asked = []
  // No file has this path. Every navigation within the app gets the one stored document, which is
  // now that of version 2.
  expect(await old.open('views/me/me')).toContain('index-2')
  expect(await old.open('assets/b-2.js', 'cors')).toBe('b, changed')
  expect(await old.open('assets/b-1.js', 'cors')).toBe('b')
  expect(asked).toEqual([])

  await next.activate()
  // Activation has deleted this file of version 1, so the request has to go to the server.
  await next.open('assets/b-1.js', 'cors')
  expect(asked).toContain('assets/b-1.js')
})

test('Files that an older version deletes while the next one downloads are downloaded again', async () => {
  const files = { 'assets/a.js': 'a' }
  await keep('1', files)
  publish('2')
  publish('3')
  // Version 2 does not list `a.js` and deletes it while version 3 fetches its entry. Version 3 had
  // counted the file as present, so only its second look at the cache brings it back.
  meanwhile = start('2').activate
  const newest = start('3', files)
  await newest.install()
  asked = []
  expect(await newest.open('assets/a.js', 'cors')).toBe('a')
  expect(asked).toEqual([])
})

const names = Array.from({ length: 200 }, (_, place) => `assets/${place}.js`)
/**
 * Each file contains its own name, so the test can tell which one it was given.
 */
const many = Object.fromEntries(names.map((file) => [file, file]))

test('A phone without any files downloads them as one, but a full one downloads nothing', async () => {
  publish('1', { 'assets/parcel-1.json': JSON.stringify(many) })
  const worker = start('1', many)
  // With the entry and the icon, 202 files are missing. At 4096 bytes each for the disk, the trial
  // entry exceeds 800,000 bytes and fails before the first request.
  room = 1000
  await expect(worker.install()).rejects.toThrow('No room')
  expect(asked).toEqual([])

  room = Infinity
  await worker.install()
  expect(asked).toContain('assets/parcel-1.json')
  expect(asked).not.toContain(names[7])
  expect(await worker.open(names[7]!, 'cors')).toBe(names[7])
})

// The first two rows fail because the page lacks the entry's name or `</html>`. The other two have
// the wrong size: 24 bytes and 1 byte instead of 8.
test.each([
  ['The document of another version', '', '<script src="assets/index-0.js"></html>'],
  ['Half of a document', '', '<script src="assets/index-1.js">'],
  ['A page in the place of a file', 'assets/a.js', '<title>Not found</title>'],
  ['Half of a file', 'assets/a.js', 'a'],
])('%s ends the installation', async (_, file, content) => {
  const files = { 'assets/a.js': 'a, whole' }
  publish('1', files)
  // This must follow `publish`, which would overwrite the page again.
  server[file] = content
  await expect(start('1', files).install()).rejects.toThrow('something else')
})

test('A phone that cannot keep a newer version gets it from the network after a week', async () => {
  const old = await keep('1')
  const files = { 'assets/a-2.js': 'a file for which there is no room' }
  publish('2', files)
  // Enough for the entry, which is one character long, but not for the other file with its 33. The
  // installation fails before it replaces the page.
  room = 10
  await expect(start('2', files).install()).rejects.toThrow('No room')
  expect(await old.open('')).toContain('index-1')

  // Eight days exceed the week for which a stored page counts. It remains the answer when the
  // network fails or the server reports an error.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 8 * 24 * 3600_000)
  expect(await old.open('')).toContain('index-2')
  vi.spyOn(line, 'fetch').mockRejectedValue(new TypeError('No network'))
  expect(await old.open('')).toContain('index-1')
  vi.spyOn(line, 'fetch').mockImplementation(outage)
  expect(await old.open('')).toContain('index-1')
})

test('Files that were deleted on the phone come back with the next start', async () => {
  const worker = await keep('1')
  phone.clear()
  expect(await worker.open('')).toContain('index-1')
  // The refill starts only after a pause. Without this wait, the second start could still find an
  // empty phone.
  await afterwards
  asked = []
  expect(await worker.open('')).toContain('index-1')
  expect(asked).toEqual([])
})

test('The worker only deletes what earlier workers of this app have left', async () => {
  const others = ['shop', 'workbox-precache-v2-https://school.example/other/']
  for (const name of ['app', `workbox-precache-v2-${scope}`, ...others]) await caches.open(name)
  await keep('1')
  expect([...phone.keys()]).toEqual([...others, 'app-files'])
})

test.each([
  ['fails', () => Promise.reject(new DOMException('Unexpected internal error.', 'UnknownError'))],
  ['never answers', () => new Promise<never>(() => {})],
])('A storage that %s leaves everything to the network', async (_, open) => {
  const worker = await keep('1')
  // The spy comes after `keep`, which needs a working storage.
  vi.spyOn(caches, 'open').mockImplementation(open)
  // A failing storage rejects the activation. With a silent one, the worker's own time limit ends
  // it.
  await worker.activate().catch(() => {})
  expect(await worker.open('')).toContain('index-1')
  expect(await worker.open('assets/index-1.js', 'cors')).toBe('1')
  vi.spyOn(line, 'fetch').mockImplementation(outage)
  // Nothing kept can replace the error page here, so the worker passes it on.
  expect(await worker.open('')).toContain('503')
})

test('The worker leaves services and the shipped web pages to the network', async () => {
  // Nothing is installed, because the worker decides by the request alone whether to answer.
  const { open } = start('1')
  expect(await open('hybrid/html/register.html')).toBeUndefined()
  expect(await open('../api-pro/school/org', 'cors')).toBeUndefined()
})
