/*
 * Draws the pictures that the app expects at fixed paths, and redirects to pictures of this same
 * server. Nothing is read from disk here: each path leads to a function that returns the drawing.
 */
import { Hono } from 'hono'
import { refuse } from '../../answers'
import { cover, goods } from '../../drawing/cards'
import { certificateGround } from '../../drawing/certificateGround'
import { logo } from '../../drawing/marks'
import { bargainGrounds, groupGround, posterGround } from '../../drawing/posterGround'
import { questionTips } from '../../drawing/questionTips'

/**
 * Holds functions, so a picture is drawn only when it is requested. The bargain grounds are
 * numbered from 1: the first in the list becomes `bargain_post1.png`.
 */
const operatorsPictures: Record<string, () => string> = {
  'logo.png': () => logo({ name: 'Veldan教育', white: '1' }),
  'distribution/share.png': () => goods({ title: '一起来学习' }),
  'poster.png': () => cover({ title: '精品课程', tag: '每天学一点' }),
  'posterbackgd.png': posterGround,
  'canbj.png': groupGround,
  ...Object.fromEntries(
    bargainGrounds.map((draw, place) => [`bargain_post${place + 1}.png`, draw]),
  ),
  'app/certificate_image.png': certificateGround,
}

/**
 * The names end in `.png` but the drawings are sent as SVG, so the content type is what makes a
 * browser show them.
 */
export default new Hono()
  .get('/static/img/course/:file{question_tips(?:_222)?.png}', (context) =>
    context.body(questionTips(), 200, { 'content-type': 'image/svg+xml' }),
  )
  .get('/static/images/:file{.+}', (context, next) => {
    // An unknown name is passed on, so that a later route can still answer it.
    const draw = operatorsPictures[context.req.param('file')]
    return draw ? context.body(draw(), 200, { 'content-type': 'image/svg+xml' }) : next()
  })
  // The real service downloads any picture. This one only knows its own.
  .get('/api-pro/common/convertToStream', (context) => {
    // `URL.parse` gives null for an unreadable address instead of throwing. The origin is then
    // undefined and the request is refused like one for another origin.
    const url = URL.parse(context.req.query('url') ?? '')
    if (url?.origin !== new URL(context.req.url).origin) return refuse(context, 500, '图片不存在')
    return context.redirect(url.href)
  })
