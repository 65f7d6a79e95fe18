/*
 * Answers for two live-streaming vendors with room data as JSON and with small HTML pages. The
 * console page turns the entries of `consoleButtons` into buttons, and a press posts its order on
 * a BroadcastChannel, so it reaches other tabs of the same origin without passing through the
 * server. The watch page and the JSON route both find their room with `roomOf`; an unknown room is
 * null in JSON and a short message on the page.
 */
import { Hono } from 'hono'
import { html } from 'hono/html'
import { ok } from '../../answers'
import { consoleButtons } from '../../data/live/consoleButtons'
import { roomOf } from '../../data/live/rooms'
import { picture } from '../../data/pictures'

/**
 * Hono's `html` escapes plain strings but leaves the results of other `html` templates alone. So
 * `body` has to come from `html`; the tags of a plain string would show up as text.
 */
const page = (title: string, body: unknown) =>
  html`<!doctype html>
    <html lang="zh-CN">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <link rel="icon" href="/mobile/favicon.svg" />
      <title>${title}</title>
      <style>
        body {
          max-width: 900px;
          margin: auto;
          padding: 16px;
          color: #1f2637;
          font: 14px/1.6 sans-serif;
        }
        h1 {
          font-size: 18px;
        }
        h2 {
          margin: 16px 0 6px;
          font-size: 15px;
        }
        p,
        small {
          color: #5a6276;
        }
        small {
          display: block;
        }
        button {
          min-height: 44px;
          margin: 0 6px 6px 0;
          padding: 4px 12px;
          border: 0;
          border-radius: 10px;
          background: #f4f6fa;
          font: inherit;
          cursor: pointer;
        }
        button:active {
          background: #dcebff;
        }
        img {
          width: 100%;
          aspect-ratio: 16 / 9;
          border-radius: 14px;
          background: #dcebff;
          object-fit: contain;
        }
      </style>
      <h1>${title}</h1>
      ${body}
    </html>`

/**
 * Each order travels as JSON in its button's value. The template escapes the quotes, the browser
 * restores them, and JSON.parse in the script rebuilds the order before it is posted.
 */
const consolePage = () =>
  page(
    '演示：直播控制台',
    html`<p>在同一个浏览器的另一个标签页里进入直播间或回放，再点这里的按钮。</p>
      ${Object.entries(consoleButtons).map(
        ([heading, buttons]) =>
          html`<h2>${heading}</h2>
            ${buttons.map(
              ([label, order]) =>
                html`<button value="${JSON.stringify(order)}">
                  ${label}<small>${order[1]}</small>
                </button>`,
            )}`,
      )}
      <script>
        const app = new BroadcastChannel('demo-live')
        for (const button of document.querySelectorAll('button'))
          button.onclick = () => app.postMessage(JSON.parse(button.value))
      </script>`,
  )

/**
 * The address without a channel ends up here with an empty one and goes through the same lookup.
 * An unknown channel still gets a normal page with status 200.
 */
function watchPage(channel = '') {
  const room = roomOf(channel)
  if (!room) return page('演示：网页直播', html`<p>频道不存在</p>`)
  return page(
    room.name,
    html`<img src="${picture('symbol', { name: 'woman-teacher' })}" alt="" />
      <p>演示：这里是另一家直播服务商的观看页，频道 ${channel}。</p>`,
  )
}

/** The two live vendors: a stand-in plays the rooms of one, and the other has a watch page. */
export default new Hono()
  .get('/demo/live/rooms/:liveNo', (context) =>
    context.json(roomOf(context.req.param('liveNo')) ?? null),
  )
  .get('/demo/live/console', (context) => context.html(consolePage()))
  .get('/demo/watch/', (context) => context.html(watchPage()))
  .get('/demo/watch/:channel', (context) => context.html(watchPage(context.req.param('channel'))))
  .get('/consume2/get', (context) => ok(context, []))
