import { html } from 'hono/html'
import { picture } from '../data/pictures'
import { webPage } from './frame'

/** Stands in for the download or the store from which people install an app. */
export const storePage = (title: string) =>
  webPage(
    title,
    '#0b68d3',
    html`<style>
        .card {
          display: grid;
          justify-items: center;
          gap: 12px;
          padding: 48px 16px 32px;
        }
        img {
          width: 84px;
          border-radius: 20px;
        }
      </style>
      <div class="card">
        <img src="${picture('appicon', {})}" alt="" />
        <h1>${title}</h1>
        <p>演示学校没有可安装的文件。</p>
        <a class="button" href="/mobile/">打开应用</a>
      </div>`,
  )
