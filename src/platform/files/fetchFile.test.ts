// @vitest-environment node
import { expect, test, vi } from 'vitest'
import { fetchFile } from './fetchFile'

/**
 * The line break in front checks that white space before the first tag does not hide a page.
 */
const page = '\n<!DOCTYPE html><h1>请登录酒店 Wi-Fi</h1>'

// A page is refused only if all signs agree: no ".html" at the end of the path, a type that is
// empty or HTML, and a text that begins like a tag. In "stream?url=a.html" the ending belongs to
// the query and does not count.
test.each([
  ['1.pdf', 'text/html; charset=utf-8', page, false],
  ['app.wgt', '', page, false],
  ['stream?url=a.html', 'text/html', page, false],
  ['1.html?v=2', 'text/html', page, true],
  ['1.pdf', 'text/html', '%PDF-1.4', true],
  ['1.doc', 'application/msword', page, true],
])('%s answered as "%s" with %j is taken: %s', async (name, type, body, isTaken) => {
  vi.stubGlobal('fetch', async () => new Response(body, { headers: { 'content-type': type } }))
  const file = await fetchFile({ url: `https://a.example/${name}` }).catch(() => undefined)
  expect(await file?.text()).toBe(isTaken ? body : undefined)
})
