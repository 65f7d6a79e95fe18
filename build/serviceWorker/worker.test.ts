// @vitest-environment node
import { readFileSync } from 'node:fs'
import { runInNewContext } from 'node:vm'
import { beforeEach, expect, test } from 'vitest'

const scope = 'https://school.example/mobile/'
const source = readFileSync(new URL('worker.js', import.meta.url), 'utf8')

/** What the server has and was asked for, and what lies on the phone. */
let server: Record<string, string>
let asked: string[]
let phone: Map<string, string>
/** What happens on the phone while the next file is on its way. */
let meanwhile: (() => Promise<unknown>) | undefined

beforeEach(() => {
  server = {}
  asked = []
  phone = new Map()
  meanwhile = undefined
})

const answer = (text: string) => {
  const type = text.startsWith('<') ? 'text/html' : 'text/javascript'
  return new Response(text, { headers: { 'content-type': type } })
}

async function fetchFromServer(address: string) {
  const file = address.slice(scope.length)
  asked.push(file)
  const step = meanwhile
  meanwhile = undefined
  await step?.()
  return answer(server[file] ?? '<title>The page for all that is missing</title>')
}

const cache = {
  keys: async () => [...phone.keys()].map((url) => ({ url })),
  match: async (url: string) => (phone.has(url) ? answer(phone.get(url)!) : undefined),
  put: async (url: string, file: Response) => void phone.set(url, await file.text()),
  delete: async ({ url }: { url: string }) => phone.delete(url),
}

/** Starts the worker of a version that consists of the document, its first file and some others. */
function start(version: string, others: string[]) {
  const entry = `assets/index-${version}.js`
  const known = { entry, parcel: `assets/parcel-${version}.json` }
  const files = [`./?${version}`, entry, ...others]
  const heard: Record<string, (event: object) => void> = {}
  const self = {
    registration: { scope },
    clients: { claim: () => {} },
    addEventListener: (name: string, listener: () => void) => (heard[name] = listener),
  }
  const phoneSide = { self, fetch: fetchFromServer, caches: { open: () => cache } }
  runInNewContext(source, { ...known, files, ...phoneSide, URL, Response })

  const waitFor = (name: string) => new Promise((waitUntil) => heard[name]!({ waitUntil }))
  const open = (path: string, mode = 'navigate') =>
    new Promise<string | undefined>((resolve) => {
      const request = { method: 'GET', mode, url: scope + path }
      const respondWith = (given: Promise<Response>) => resolve(given.then((file) => file.text()))
      heard.fetch!({ request, respondWith })
      resolve(undefined)
    })
  return { install: () => waitFor('install'), activate: () => waitFor('activate'), open }
}

const publish = (version: string) => {
  server[`./?${version}`.slice(2)] = `<script src="assets/index-${version}.js">`
  server[`assets/index-${version}.js`] = version
}

test('A new version fetches only what is new, and the old one stays until it takes over', async () => {
  publish('1')
  Object.assign(server, { 'assets/a-1.js': 'a', 'assets/b-1.js': 'b' })
  const old = start('1', ['assets/a-1.js', 'assets/b-1.js'])
  await old.install()
  await old.activate()

  publish('2')
  server['assets/b-2.js'] = 'b, changed'
  asked = []
  const next = start('2', ['assets/a-1.js', 'assets/b-2.js'])
  await next.install()
  expect(asked.toSorted()).toEqual(['?2', 'assets/b-2.js', 'assets/index-2.js'])
  expect(await old.open('views/me/me')).toContain('index-1')
  expect(await old.open('assets/b-1.js', 'cors')).toBe('b')

  await next.activate()
  expect(await next.open('')).toContain('index-2')
  expect([...phone.keys()]).not.toContain(`${scope}assets/b-1.js`)
})

test('What an older version tidies away while the next one is fetched comes once more', async () => {
  publish('2')
  publish('3')
  server['assets/a.js'] = 'a'
  phone.set(`${scope}assets/a.js`, 'a')
  meanwhile = start('2', []).activate
  await start('3', ['assets/a.js']).install()
  expect(phone.has(`${scope}assets/a.js`)).toBe(true)
})

test('A phone without any file takes them as one', async () => {
  publish('1')
  const files = Array.from({ length: 200 }, (_, place) => `assets/${place}.js`)
  server['assets/parcel-1.json'] = JSON.stringify(
    Object.fromEntries(files.map((file) => [file, file])),
  )
  const worker = start('1', files)
  await worker.install()
  expect(asked.toSorted()).toEqual(['?1', 'assets/index-1.js', 'assets/parcel-1.json'])
  expect(await worker.open(files[7]!, 'cors')).toBe(files[7])
})

test('The document of another version and a missing file end the installation', async () => {
  publish('1')
  const document = server['?1']!
  server['?1'] = '<script src="assets/index-0.js">'
  await expect(start('1', []).install()).rejects.toThrow('?1')
  server['?1'] = document
  await expect(start('1', ['assets/gone.js']).install()).rejects.toThrow('gone.js')
})

test('Services and the shipped web pages are left to the network', async () => {
  const { open } = start('1', [])
  expect(await open('hybrid/html/register.html')).toBeUndefined()
  expect(await open('../api-pro/school/org', 'cors')).toBeUndefined()
})
