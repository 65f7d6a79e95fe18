/*
 * Gives the base address of the demo's images, returns a picture as base64 text, and answers one
 * image path with confetti.
 */
import { ok, refuse } from '../../answers'
import { confetti } from '../../drawing/posterGround'
import { shopArea } from '../../shopAnswers'
import pictures from '../pictures'

export default shopArea({
  getImageDomain: (context) => ok(context, new URL('/demo/images/', context.req.url).href),

  async imageBase64(context) {
    // Without a url the root path is requested; a response that is not ok becomes a refusal below.
    const picture = await pictures.request(context.req.query('url') ?? '/')
    if (!picture.ok) return refuse(context, 500, '图片不存在')
    const bytes = Buffer.from(await picture.arrayBuffer())
    return ok(context, { code: `data:image/svg+xml;base64,${bytes.toString('base64')}` })
  },
}).get('/demo/images/torvuimage/*', (context) =>
  context.body(confetti(), 200, { 'content-type': 'image/svg+xml' }),
)
