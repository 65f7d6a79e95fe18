/*
 * Measures the bargain, group-buy and seckill pages on a slow phone: how much code each page adds,
 * and how long a tap on an offer takes to show its price. The last figure compares the same tap in
 * a long and a short list of running countdowns, so it depends on the growth rather than on the
 * speed of the machine.
 */
import * as pages from '../../browser/steps/activities'
import { kilobytes, median, times, type Bench } from '../bench'
import { addedCode, showDetailsCode, timeTap } from '../measures'
import type { SlowPhone } from '../slowPhone'

/**
 * The text in the third place marks the page as shown.
 */
const shown = [
  ['bargain list', pages.bargainList, '参与砍价'],
  ['bargain', `${pages.bargainPage}?id=7301`, '邀请好友帮砍价'],
  ['bargain records', pages.bargainRecords, '继续砍价'],
  ['group-buy list', pages.groupBuyList, '去拼团'],
  ['group', `${pages.groupPage}?id=8`, '我要参团'],
  ['seckill list', pages.seckillList, '马上抢'],
  ['activity poster', `${pages.posterPage}?type=1&id=8`, '去砍价'],
] as const

const lists = [
  ['bargain', pages.bargainList, '最低价：'],
  ['group buy', pages.groupBuyList, '累计销量：'],
  ['seckill', pages.seckillList, '累计销售：'],
] as const

/** The first tap also loads the code, so it does not count. */
async function timeOpening(phone: SlowPhone, list: string, text: string) {
  const { page } = phone
  await page.goto(`/mobile${list}`)
  const taps = []
  for (let round = 0; round < 6; round++) {
    taps.push(await timeTap(phone, page.locator('.offer-card button').first(), text))
    await page.goBack()
    // The page that was left must be gone from the document, or its price could pass for that of
    // the next tap.
    await page.locator('[data-page$="_details/index"]').waitFor({ state: 'detached' })
  }
  // Five of the six rounds remain, and the median is the third fastest.
  return median(taps.slice(1))
}

async function amongCountdowns(phone: SlowPhone, length: number) {
  // One day ahead, so the countdowns are still running during the measurement.
  const stopTime = Date.now() + 86_400_000
  const row = { title: '无频闪护眼台灯', minPrice: '59.00', quota: 5, stopTime }
  const list = Array.from({ length }, (_, place) => ({ ...row, id: 7301 + place }))
  const path = '/api-shop/front/bargain/list'
  await phone.school.order({ path, body: { code: 200, data: { list } }, times: 1 })
  return timeOpening(phone, pages.bargainList, '最低价：')
}

export default async function activities(bench: Bench) {
  const { onNewPhone, show } = bench
  await showDetailsCode(bench, 'group buy', `${pages.groupBuyPage}?id=7204`)
  await showDetailsCode(bench, 'seckill', `${pages.seckillPage}?id=7105`)

  await onNewPhone(async (phone) => {
    await phone.signedIn()
    for (const [name, address, text] of shown) {
      const size = kilobytes(await addedCode(phone, address, text))
      show(`script and style of the ${name} page`, size, 'at most 50 kB')
    }
    for (const [name, list, text] of lists) {
      const time = await timeOpening(phone, list, text)
      show(`tap on a ${name} until its price shows`, `${time.toFixed()} ms`, 'at most 400 ms')
    }
    // The arguments are awaited in turn, so the two lists are never open at once.
    const ratio = times(await amongCountdowns(phone, 200), await amongCountdowns(phone, 20))
    show('a tap among 200 countdowns, against 20', ratio, 'at most 1.5 times')
  })
}
