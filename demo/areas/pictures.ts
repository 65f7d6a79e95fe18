/*
 * Draws SVG pictures on request. The file name picks a function from `drawings`, the query is
 * passed to it, and browsers may keep the result for ten minutes.
 */
import { Hono } from 'hono'
import { renderSVG } from 'uqr'
import { banner, cover, goods, news } from '../drawing/cards'
import { guide } from '../drawing/guide'
import { appIcon, logo } from '../drawing/marks'
import { avatar, symbol, teacher } from '../drawing/people'
import { invitation, lottery } from '../drawing/promotion'
import { ware } from '../drawing/wares'

/**
 * Any parameter may be missing, so a drawing needs its own defaults.
 */
type Drawing = (asked: Partial<Record<string, string>>) => string

/**
 * Keys must consist of lower-case letters, because the route below matches no other names.
 */
const drawings: Record<string, Drawing> = {
  appicon: appIcon,
  avatar,
  banner,
  cover,
  goods,
  guide,
  invitation,
  logo,
  lottery,
  news,
  symbol,
  teacher,
  ware,
  qr: ({ text = '' }) => renderSVG(text, { border: 2 }),
}

/** Serves a school's pictures. `data/pictures.ts` makes their addresses. */
export default new Hono().get('/demo/pictures/:file{[a-z]+\\.svg}', (context) => {
  // 'logo.svg' becomes the key 'logo'; an unknown name is answered with 404.
  const draw = drawings[context.req.param('file').replace('.svg', '')]
  if (!draw) return context.notFound()
  return context.body(draw(context.req.query()), 200, {
    'content-type': 'image/svg+xml',
    'cache-control': 'max-age=600',
  })
})
