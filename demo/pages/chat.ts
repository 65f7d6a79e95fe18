/*
 * Builds a school's customer service page: the working hours, two messages from an adviser and a
 * button to call. Nothing can be typed here, so the phone link is the only way to get an answer.
 * `said` draws one message, and `webPage` adds the frame.
 */
import { html } from 'hono/html'
import { themeColors } from '../../src/store/themeColors'
import { orgConfigOf } from '../data/orgConfig'
import { picture } from '../data/pictures'
import type { School } from '../data/schools'
import { webPage } from './frame'

/**
 * The same seed for both messages gives them the same face.
 */
const said = (line: string) =>
  html`<p>
    <img src="${picture('teacher', { seed: 2 })}" alt="" /><span class="card">${line}</span>
  </p>`

/** The customer service page of a school. */
export function chatPage(school: School) {
  // One value fills both the link and its label, so the number shown is the one dialled.
  const phone = orgConfigOf(school).customer_service_phone
  // `themeColor` must be a key of `themeColors`, as there is no fallback.
  return webPage(
    '在线客服',
    themeColors[school.themeColor]!,
    html`<style>
        small {
          display: block;
          margin: 8px 0 16px;
          text-align: center;
        }
        p {
          display: flex;
          align-items: start;
          gap: 8px;
          margin: 0 40px 16px 0;
        }
        img {
          width: 40px;
          height: 40px;
          border-radius: 50%;
        }
        p .card {
          padding: 10px 14px;
          border-top-left-radius: 4px;
        }
        .button {
          margin-top: 32px;
        }
      </style>
      <small>工作时间 9:00 至 21:00</small>
      ${said(`您好，这里是${school.name}，我是学习顾问林晓。`)}
      ${said('选课、开票和退款的问题都可以问我。现在咨询的同学较多，着急的话请直接打电话。')}
      <a class="button" href="tel:${phone}">拨打 ${phone}</a>`,
  )
}
