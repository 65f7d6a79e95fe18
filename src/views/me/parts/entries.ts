/*
 * Derives two lists of entries from the store, the shortcuts and the menu. Each is written as a
 * table of lines, which `shown` filters and turns into objects. Conditions and addresses are
 * worked out when the list is built, so a change in the store shows only after the function has
 * run again. Pages open later, when an entry's `open` is called.
 */
import type { Component } from 'vue'
import PictureCloud from '~icons/fluent-color/cloud-32'
import PictureCoins from '~icons/fluent-color/coin-multiple-32'
import PictureCoupon from '~icons/fluent-color/gift-card-24'
import PictureHeart from '~icons/fluent-color/heart-32'
import PictureOrder from '~icons/fluent-color/receipt-32'
import IconBook from '~icons/ph/book-open'
import IconClass from '~icons/ph/chalkboard-teacher'
import IconMessage from '~icons/ph/chat-circle-dots'
import IconAgreement from '~icons/ph/file-text'
import IconFolder from '~icons/ph/folder-open'
import IconSettings from '~icons/ph/gear-six'
import IconHeadphones from '~icons/ph/headphones'
import IconPlace from '~icons/ph/map-pin'
import IconPencil from '~icons/ph/pencil-line'
import IconHelp from '~icons/ph/question'
import IconInvoice from '~icons/ph/receipt'
import IconWallet from '~icons/ph/wallet'
import { membersOnly } from '@/domain/session/guard/membersOnly'
import { navigateTo, pagePath, reLaunch, switchTab, type PageAddress } from '@/platform/pages'
import type { RootStore } from '@/store'
import { offersMemberBlock, offersShop } from './offers'

interface Entry {
  label: string
  icon: Component
  open: () => unknown
}

/**
 * The navigation is handed over as a function, so that the guard can ask a guest to sign in
 * instead of running it.
 */
export const forMembers = (page: PageAddress) => membersOnly(() => navigateTo(page))
/**
 * Returns a function; navigating directly would open the page while the list is being built.
 */
const forAll = (page: PageAddress) => () => navigateTo(page)

type Line = [label: string, icon: Component, open: Entry['open'], shows?: boolean]
/**
 * The default applies to undefined alone, so a line without a condition shows. To hide a line, its
 * condition has to be false, not undefined.
 */
const shown = (lines: Line[]): Entry[] =>
  lines
    .filter(([, , , shows = true]) => shows)
    .map(([label, icon, open]) => ({ label, icon, open }))

const shop = '/packages/shop/pages/users'
const me = '/packages/me'
const course = '/packages/course/views'

export function shortcutsOf(store: RootStore) {
  const sells = offersShop(store)
  // The coins have a condition of their own, the iPhone app and `store.sells`, apart from the one
  // that the shop's lines share.
  const buysCoins = store.systemInfo.iosApp && store.sells
  return shown([
    ['我的订单', PictureOrder, forMembers(`${shop}/order_list/index`), sells],
    ['我的学币', PictureCoins, forAll(`${me}/views/studyCoin/recharge/recharge`), buysCoins],
    ['我的优惠券', PictureCoupon, forMembers(`${shop}/user_coupon/index`), sells],
    ['离线缓存', PictureCloud, forMembers(`${course}/downloadPage/downloadPage`)],
    ['我的收藏', PictureHeart, forMembers(`${shop}/user_goods_collection/index`), sells],
  ])
}

export function menuOf(store: RootStore) {
  const full = store.isFullClient
  // The full client switches to the study tab. Otherwise the same page is launched anew, with
  // `active=1` in its address.
  const toStudy = () =>
    full ? switchTab('/views/study/study') : reLaunch('/views/study/study?active=1')
  // With a sum of 12.5 the address ends in `?type=2&extractCount=12.5`. The sum is the one at the
  // time the menu is built.
  const commission = pagePath(`${shop}/user_spread_money/index`, {
    type: 2,
    extractCount: store.userInfo.brokeragePrice,
  })
  // Without the full client the five lines marked `full` disappear. The loose comparison of
  // `siteType` accepts the text '1' as well as the number.
  return shown([
    ['我的课程', IconBook, toStudy],
    ['我的发票', IconInvoice, forMembers(`${me}/views/myInvoice/myInvoice`), store.siteType == 1],
    ['我的资料', IconFolder, forAll(`${course}/pagesCourse/pagesCourse`)],
    ['听课记录', IconHeadphones, forMembers(`${me}/views/lectureRecord/lectureRecord`), full],
    ['做题记录', IconPencil, forMembers('/packages/exam/record/record'), full],
    ['我的消息', IconMessage, forAll(`${me}/pages/message/message`)],
    ['收货地址', IconPlace, forMembers(`${shop}/user_address_list/index`)],
    ['我的面授', IconClass, forAll(`${course}/faceCourse/faceList/faceList?action=1`), full],
    ['我的协议', IconAgreement, forAll(`${me}/views/agreement/agreement`), full],
    ['帮助中心', IconHelp, forAll(`${me}/pages/help/help`), full],
    ['佣金记录', IconWallet, forMembers(commission), offersMemberBlock(store)],
    ['设置', IconSettings, forAll(`${me}/pages/setting/setting`)],
  ])
}
