/*
 * Loads one group buy, by the id in the page's query, and lets the viewer join it, invite others
 * or cancel it. `load` refreshes the group, the moment for its buttons and the picker together,
 * and it runs again whenever the state may have changed: on a member's return and after a
 * cancellation that failed. `join`, `invite` and `cancel` read `group.content` without a check, so
 * they need a group that has loaded.
 */
import { ref } from 'vue'
import { getCombinationPink, postCombinationRemove } from '@/domain/promotion/groupBuy/calls'
import { optionsOf } from '@/domain/promotion/detail/optionsOf'
import { loadOrLeave } from '@/domain/promotion/loadOrLeave'
import { onMemberShow } from '@/domain/session/guard/onMemberShow'
import { toLogin } from '@/store/loginPage'
import { $Order } from '@/domain/shop/checkout/order'
import { isSure } from '@/domain/shop/order/orderActions'
import { groupStates } from '@/domain/promotion/groupBuy/groupStates'
import { groupPath } from '@/domain/shop/activityPaths'
import { freePaidGoods } from '@/domain/shop/payment/paidGoods'
import { learnRefunds } from '@/domain/shop/payment/tellOpening'
import { useSkuPicker } from '@/domain/shop/picker/skuPicker'
import { requiredQuery } from '@/domain/shop/requiredQuery'
import { leadOn } from '@/platform/leadOn'
import { definePageModule, navigateBack, onPageReady, switchTab } from '@/platform/pages'
import { passOn } from '@/platform/vendors/passOn'
import type { ShareScene } from '@/platform/vendors/share'
import { loadable } from '@/request/load/loadable'
import { tellAndReload } from '@/request/outcome/tellAndReload'
import { hasEndedUnasked } from '@/request/signIn/signInGuard'
import { useRootStore } from '@/store'
import { siteAddress } from '@/store/schoolSite'
import { oneAtATime } from '@/util/oneAtATime'

export const groupModule = definePageModule('groupModule', (page) => {
  const store = useRootStore()
  const pinkId = requiredQuery('id', '参数错误')
  const group = loadable(() => getCombinationPink(pinkId), {
    // The groups of a deleted activity still exist.
    isEmpty: (found) => !found?.storeCombination,
  })
  /** The buttons depend on the time of loading, not on the countdown. */
  const timestamp = ref(0)
  const picker = useSkuPicker('groupStatus')
  const invites = ref(false)

  /** The school never opens what was paid in a group that has failed, so it is for sale again. */
  function sellAgain() {
    const orderNo = group.content?.currentPinkOrder
    if (orderNo) freePaidGoods(orderNo)
    else learnRefunds()
  }

  async function load() {
    // Taken before the request goes out, so the buttons go by the moment when loading began.
    timestamp.value = Date.now()
    // Without a group, the picker keeps what it had and the caller gets false.
    if (!(await loadOrLeave(page, group, () => switchTab('/views/homes/home/home')))) return false
    if (group.content?.pinkBool == groupStates.failed) sellAgain()
    const offer = group.content?.storeCombination
    if (offer) {
      // The offer calls its name `title` and its number `totalNum`, so both are repeated under the
      // names given to the picker.
      const offered = { ...offer, storeName: offer.title, num: offer.totalNum }
      picker.retake(offered, optionsOf(offer, offer))
    }
    return true
  }

  if (pinkId) {
    // The sign-in opens only for a viewer who is not signed in and for whom `hasEndedUnasked()` is
    // false.
    onPageReady(() => store.isLogin || hasEndedUnasked() || toLogin())
    // The learner may have joined the group in the checkout.
    onMemberShow(load)
  }

  function join() {
    const { id, productId } = group.content!.storeCombination
    const { unique, cart_num } = picker.productSelect
    picker.cartAttr = false
    // The ids are turned into numbers here, and an amount of 0 in the picker still orders one
    // piece.
    const place = {
      attrValueId: Number(unique),
      combinationId: Number(id),
      productNum: Math.max(cart_num, 1),
      productId: Number(productId),
      pinkId: Number(pinkId),
    }
    void $Order.getPreOrder('buyNow', [place], load)
  }

  async function invite(scene: ShareScene) {
    const { userInfo, storeCombination } = group.content!
    await passOn(scene, {
      href: siteAddress(groupPath(pinkId)),
      title: `您的好友${userInfo?.nickname || store.publicName}`,
      imageUrl: storeCombination.image,
    })
    // Reached only when `passOn` has resolved, so a rejection leaves `invites` as it was.
    invites.value = false
  }

  const cancel = oneAtATime().alone(async () => {
    if (!(await isSure('确定取消该拼团吗？'))) return
    // Read after the question, because a reload may have replaced the content while it was open.
    const { storeCombination } = group.content!
    // The failure handler is the second argument of `then`, so it answers for the request alone
    // and not for an error in the steps that follow a success.
    await postCombinationRemove({ id: pinkId, cid: storeCombination.id }).then(({ msg }) => {
      sellAgain()
      return leadOn(page, msg, navigateBack)
    }, tellAndReload(load))
  })

  return { pinkId, group, timestamp, picker, invites, load, join, invite, cancel }
})
