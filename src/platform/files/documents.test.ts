/*
 * Runs openDocument against a fake fetch and a fake viewer plugin, and checks the address asked
 * for and the name the viewer gets. phoneThatGets installs both fakes and must come before
 * openDocument, whose calls then fill the two arrays it returned.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { openDocument } from './documents'

function phoneThatGets(status = 200) {
  const asked: string[] = []
  const opened: string[] = []
  vi.stubGlobal('fetch', async (address: string) => {
    asked.push(address)
    return new Response('text', { status })
  })
  window.phonePlugins = { documents: { open: async ({ name }) => void opened.push(name) } }
  return { asked, opened }
}
// The plugin hangs on the window, so it would outlast its test.
afterEach(() => delete window.phonePlugins)

// In "100%/C#.pdf#page=2" the lone "%" becomes "%25" and the "#" before ".pdf" becomes "%23",
// while "#page=2" stays a fragment. "讲义.PDF" gets no second ending, as case is ignored.
test.each([
  ['讲义', 'http://a.example/http/1.pdf?v=2.1', 'https://a.example/http/1.pdf?v=2.1', '讲义.pdf'],
  ['../讲义.PDF', 'https://a.example/1.pdf', 'https://a.example/1.pdf', '.._讲义.PDF'],
  [
    '1',
    'https://a.example/100%/C#.pdf#page=2',
    'https://a.example/100%25/C%23.pdf#page=2',
    '1.pdf',
  ],
  ['讲义', `${location.origin}/1`, `${location.origin}/1`, '讲义'],
])('%s at %s is fetched from %s and opened as %s', async (name, link, address, file) => {
  const phone = phoneThatGets()
  await openDocument({ name, link })
  expect(phone).toEqual({ asked: [address], opened: [file] })
})

// The first two fail on their protocol, before any fetch; the last fails on its status.
test.each([
  ['javascript:alert(1)', 200],
  ['file:///etc/passwd', 200],
  ['https://a.example/gone.pdf', 404],
])('%s is not opened', async (link, status) => {
  const { opened } = phoneThatGets(status)
  await expect(openDocument({ name: '讲义', link })).rejects.toThrow()
  expect(opened).toEqual([])
})
