import { Hono } from 'hono'
import { encryptDes } from '../../src/util/cipher'

/** The servers that the app may move on to after a network failure: here there is only this one. */
export default new Hono().get('/demo/tavmo.jpg', (context) =>
  context.text(encryptDes(JSON.stringify([{ url: new URL(context.req.url).origin }]), 'qelun')),
)
