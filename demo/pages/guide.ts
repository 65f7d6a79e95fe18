/*
 * Builds a fixed page with the steps of an exam registration. The numbers come from the places in
 * `steps`, so reordering that list renumbers the page.
 */
import { html } from 'hono/html'
import { webPage } from './frame'

const steps = [
  ['看条件', '年满 18 周岁，学历和工龄符合所报级别的要求。'],
  ['网上报名', '在考试中心官网填写信息，上传证件照和学历证明。'],
  ['等待审核', '三个工作日内出结果，没有通过的可以补交一次材料。'],
  ['参加考试', '考前一周打印准考证，当天带上身份证，提前半小时到场。'],
] as const

/** The guide to an exam, to which the news link. */
export const guidePage = () =>
  webPage(
    '报考指南',
    '#0b68d3',
    html`<h1 style="margin: 12px 4px">报考指南</h1>
      ${steps.map(
        ([title, text], place) =>
          html`<div class="card"><b>${place + 1}. ${title}</b><br />${text}</div>`,
      )}`,
  )
