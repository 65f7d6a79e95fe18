/*
 * Drives the upload queue against a `fetch` that answers only when a test says so. That makes the
 * order of requests visible and leaves time to look at the state between them. The helper starts
 * all uploads at once, then hands out a function that answers them by their place in the queue.
 */
import { expect, test, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { startPhone } from '@tests/unit/phone'
import { until } from '@tests/unit/until'
import { compressed } from './compressed'
import { useUploads, waitsForUploads } from './useUploads'

vi.mock('./compressed', () => ({ compressed: vi.fn(async (photo: File) => photo) }))

async function startUploads(count: number) {
  await startPhone()
  const answers: ((body: string) => void)[] = []
  const signals: AbortSignal[] = []
  // Each request leaves its resolver and its signal behind, in the order in which it was sent.
  vi.stubGlobal('fetch', (_address: string, { signal }: RequestInit) => {
    signals.push(signal!)
    return new Promise((resolve) => answers.push((body) => resolve(new Response(body))))
  })
  const addresses = ref(['held'])
  const scope = effectScope()
  // The list already holds one address, so the limit of 3 leaves two places.
  const { running, upload } = scope.run(() => useUploads(addresses, () => 3))!
  const uploads = Array.from({ length: count }, () => upload(new File([], 'a.png')))
  const answer = async (place: number, body: string) => {
    // A request is sent only after the previous upload has ended, so its resolver may not exist
    // yet.
    await until(() => expect(answers).toHaveLength(place + 1))
    answers[place]!(body)
    await uploads[place]
  }
  return { addresses, running, answer, scope, signals }
}

test('pictures are uploaded one by one up to the limit, even after a failure', async () => {
  const { addresses, running, answer } = await startUploads(4)
  expect(running.value).toBe(4)
  await answer(0, '<html>')
  await answer(1, encodeURIComponent('{"data":"图"}'))
  await answer(2, '{"data":"%2Fa"}')
  await answer(3, '{"data":"late"}')
  // The page yields no address, the next two fill the list to 3, and 'late' finds no place.
  expect([addresses.value, running.value]).toEqual([['held', '图', '/a'], 0])
})

test('a form waits for a photo that is still being compressed', async () => {
  let done = (_smaller: File) => {}
  vi.mocked(compressed).mockReturnValueOnce(new Promise((resolve) => (done = resolve)))
  const { answer } = await startUploads(1)
  await Promise.resolve()
  // A file counts from the call of `upload`, so this holds before any request is sent.
  expect(waitsForUploads()).toBe(true)
  done(new File([], 'small.jpg'))
  await answer(0, '{"data":"/a"}')
  expect(waitsForUploads()).toBe(false)
})

// An address with a slash keeps its %25, and one without is decoded. An answer encoded as a whole
// is decoded just once, so %23 stays.
test.each([
  ['{"data":"/a/100%25.png"}', '/a/100%25.png'],
  ['{"data":"https%3A%2F%2Fcdn.test%2F1.png"}', 'https://cdn.test/1.png'],
  [encodeURIComponent('{"data":"/a/%231.png"}'), '/a/%231.png'],
])('the answer %s leads to %s', async (body, address) => {
  const { addresses, answer } = await startUploads(1)
  await answer(0, body)
  expect(addresses.value.at(-1)).toBe(address)
})

test('leaving cancels the uploads', async () => {
  const { scope, signals } = await startUploads(1)
  // Until the request is sent there is no signal to look at.
  await until(() => expect(signals).toHaveLength(1))
  scope.stop()
  expect(signals[0]!.aborted).toBe(true)
})
