/*
 * Weighs the code of each page for promoters, one after the other on a single phone that signs in
 * once.
 */
import * as pages from '../../browser/steps/promoter'
import { kilobytes, type Bench } from '../bench'
import { addedCode } from '../measures'

const shown = [
  ['lottery', pages.lotteryPage, '活动规则'],
  ['promotion centre', pages.promotionCentre, '立即提现'],
  ['commission records', `${pages.recordsPage}?type=1`, '审核中'],
  ['withdrawal', pages.withdrawalPage, '立即提现'],
  ["promoter's poster", pages.promoterPoster, '保存海报'],
  ["promoter's people", pages.peopleList, '木棉'],
  ["promoter's orders", pages.promotionOrders, '木棉'],
  ['promoter ranking', pages.promoterRanking, '木棉'],
  ['commission ranking', pages.commissionRanking, '木棉'],
] as const

export default async function promoter({ onNewPhone, show }: Bench) {
  await onNewPhone(async (phone) => {
    await phone.signedIn()
    // The text tells when a page is complete enough to stop counting. Sharing the phone does not
    // make later pages look smaller, because the browser reports a file's encoded size even when
    // it comes from the cache.
    for (const [name, address, text] of shown) {
      const size = kilobytes(await addedCode(phone, address, text))
      show(`script and style of the ${name} page`, size, 'at most 50 kB')
    }
  })
}
