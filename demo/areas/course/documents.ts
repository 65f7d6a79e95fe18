/*
 * Writes a document on request, with its title taken from the file name and its format from the
 * ending.
 */
import { Hono } from 'hono'
import { pdf, plainText, richText } from '../../drawing/documents'

const kinds: Record<string, [type: string, write: (title: string) => string]> = {
  pdf: ['application/pdf', pdf],
  doc: ['application/msword', richText],
  ppt: ['application/vnd.ms-powerpoint', richText],
  txt: ['text/plain; charset=utf-8', plainText],
}

/** Serves the handouts. `data/course/handouts.ts` makes their addresses. */
export default new Hono().get('/demo/documents/:file', (context) => {
  // The title runs to the last dot: `a.b.pdf` gives `a.b` and `pdf`. A name that does not match
  // leaves the ending empty and is answered as not found.
  const [, title = '', ending = ''] = /^(.*)\.(\w+)$/.exec(context.req.param('file')) ?? []
  if (!kinds[ending]) return context.notFound()
  const [type, write] = kinds[ending]
  return context.body(write(title), 200, { 'content-type': type })
})
