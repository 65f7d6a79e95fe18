import { Hono } from 'hono'
import { html } from 'hono/html'

const page = (title: string, text: string | ReturnType<typeof html>) =>
  html`<!doctype html>
    <html lang="zh-CN">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width" />
      <title>${title}</title>
      <style>
        body {
          margin: 0;
          padding: 24px 20px;
          font:
            15px/1.7 system-ui,
            sans-serif;
          color: #1f2637;
          background: #f4f6fa;
        }
        h1 {
          font-size: 20px;
        }
        p {
          padding: 16px;
          border-radius: 14px;
          background: #fff;
        }
      </style>
      <h1>${title}</h1>
      <p>${text}</p>
    </html>`

const nothingToInstall = html`演示学校没有可安装的文件，请直接<a href="/mobile/">打开应用</a>。`

/** Web pages outside the app that the school links to. */
export default new Hono()
  .get('/demo/pages/chat', (context) =>
    context.html(page('在线客服', '您好，这里是演示学校的客服页面。工作时间 9:00 至 21:00。')),
  )
  .get('/demo/pages/activity', (context) =>
    context.html(page('报名季活动', '活动期间报名套餐课程，赠送全套教材和考前模考。')),
  )
  .get('/demo/pages/package', (context) => context.html(page('安装包', nothingToInstall)))
  .get('/demo/pages/store', (context) => context.html(page('应用商店', nothingToInstall)))
