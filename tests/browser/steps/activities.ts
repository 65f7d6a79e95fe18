import type { SharedLink } from '../../../src/platform/vendors/share'
import type { Help } from '../journey'

const activity = '/packages/shop/pages/activity'

export const bargainList = `${activity}/goods_bargain/index`
export const bargainPage = `${activity}/goods_bargain_details/index`
export const bargainRecords = `${activity}/bargain/index`
export const groupBuyList = `${activity}/goods_combination/index`
export const groupBuyPage = `${activity}/goods_combination_details/index`
export const groupPage = `${activity}/goods_combination_status/index`
export const seckillList = `${activity}/goods_seckill/index`
export const seckillPage = `${activity}/goods_seckill_details/index`
export const posterPage = `${activity}/poster-poster/index`

/** Gives the phone a way to share. Each shared link is added to the returned list. */
export async function sharedLinks({ page }: Help) {
  const links: SharedLink[] = []
  await page.exposeFunction('shared', (link: SharedLink) => void links.push(link))
  // Init scripts run only in documents loaded afterwards, so call this before opening the app.
  await page.addInitScript(
    'window.phonePlugins = { share: { send: (_, link) => shared(link), answerMenu() {} } }',
  )
  // The list is still empty here and fills as the page shares.
  return links
}
