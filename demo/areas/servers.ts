import { Hono } from 'hono'
import { encryptDes } from '../../src/util/cipher'

/** The list of servers that the app can switch to after a network failure. This is the only one. */
export default new Hono().get('/demo/tavmo.jpg', (context) =>
  context.text(encryptDes(JSON.stringify([{ url: new URL(context.req.url).origin }]), 'qelun')),
)
