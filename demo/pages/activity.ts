/*
 * Builds the HTML page of a seasonal offer, with a banner, a list of gifts and a card for each
 * package. `activityPage` selects the courses and fetches the banner's address, `row` turns a
 * course into a linked card, and `webPage` puts the result into the common frame. The ticks of the
 * list take their colour from `--theme`, which the frame sets from `colour`.
 */
import { html } from 'hono/html'
import { courseTypes, coursesOf, type Course } from '../data/courses'
import { picture } from '../data/pictures'
import type { Studied } from '../data/studied'
import { webPage } from './frame'

const gifts = ['全套教材包邮到家', '考前两次全真模考', '老师答疑到考试当天']

/** The link opens a new window, because the app shows none of its own pages in a frame. */
const row = ({ courseId, goodsId, courseName, className, icon, salePrice, primaryPrice }: Course) =>
  html`<a
    class="card course"
    target="_blank"
    href="/mobile/packages/course/views/courseInfo/courseInfo?id=${courseId}&goodsId=${goodsId}"
  >
    <img src="${icon}" alt="" />
    <span>
      <b>${courseName}</b>
      <small>${className}</small>
      <span class="price">¥${salePrice} <s>¥${primaryPrice}</s></span>
    </span>
  </a>`

/** The page behind the season's banner, with the packages of a major. */
export function activityPage(major: Studied, colour: string) {
  // Single courses and other types are dropped here. Without packages, the last heading has
  // nothing below it.
  const packages = coursesOf(major).filter(({ courseType }) => courseType === courseTypes.package)
  const banner = picture('banner', {
    title: '报名季\n送全套教材',
    text: `${major.name} · 套餐课程`,
  })
  // Hono's `html` escapes plain strings such as course names, but inserts nested `html` results
  // and arrays of them as markup. The styles here come after those of the frame, so `.course` sets
  // a padding of 12px over the 16px of `.card`.
  return webPage(
    '报名季活动',
    colour,
    html`<style>
        .banner {
          width: 100%;
          border-radius: 14px;
        }
        ul {
          margin-top: 12px;
          list-style: none;
        }
        li::before {
          content: '✓ ';
          color: var(--theme);
        }
        .course {
          display: flex;
          gap: 12px;
          padding: 12px;
        }
        .course img {
          width: 128px;
          height: 72px;
          border-radius: 10px;
        }
        .course > span {
          display: grid;
          flex: 1;
          align-content: space-between;
        }
        .price {
          color: #ff3a3a;
          font-size: 18px;
          font-weight: 700;
        }
        s {
          color: #687084;
          font-size: 12px;
          font-weight: 400;
        }
      </style>
      <img class="banner" src="${banner}" alt="报名季，送全套教材" />
      <ul class="card">
        ${gifts.map((gift) => html`<li>${gift}</li>`)}
      </ul>
      <h2>参加活动的课程</h2>
      ${packages.map(row)}`,
  )
}
