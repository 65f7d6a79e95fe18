import { computed, reactive, ref } from 'vue'
import * as shop from '@/domain/promotion/bargain/calls'
import { useHasEnded } from '@/domain/promotion/hasEnded'
import { loadOrLeave } from '@/domain/promotion/loadOrLeave'
import { bargainListPath, bargainRecordsPath, ownBargainPath } from '@/domain/shop/activityPaths'
import { membersOnly } from '@/domain/session/guard/membersOnly'
import { $Order } from '@/domain/shop/checkout/order'
import { followShared, readScene } from '@/domain/shop/share/sharer'
import {
  definePageModule,
  navigateBack,
  navigateTo,
  onPageShow,
  redirectTo,
} from '@/platform/pages'
import { isUnheard } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { isAnswered, loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'
import type { Id } from '@/store/types'
import { $h } from '@/util/decimal'
import { oneAtATime } from '@/util/oneAtATime'
import { useBargainShare } from './bargainShare'
import type { Action } from './statusRows'

export const bargainModule = definePageModule('bargainModule', (page) => {
  const store = useRootStore()
  const { query } = page
  const id = Number(followShared(query)) || 0
  const startBargainUid = ref(Number(readScene(query.scene).sharer ?? query.startBargainUid) || 0)
  /** The id of the starter's bargain. With 0, the shop looks for the viewer's own. */
  const storeBargainId = ref(Number(query.storeBargainId) || 0)
  useShopStore().PRODUCT_TYPE('normal')

  const asked = () => ({ bargainId: id, bargainUserId: storeBargainId.value })
  const activity = loadable(() => shop.getBargainDetail(id))
  const record = loadable(() => shop.getBargainUser(asked()))

  const isStarter = computed(() => store.isLogin && startBargainUid.value == store.uid)
  const hasEnded = useHasEnded(() => activity.content?.stopTime)
  const isSoldOut = computed(() => Number(activity.content?.quota) <= 0)
  /**
   * Whether the viewer has a bargain to see. A guest has none, and nobody has one after the end.
   */
  const hasRecord = ref(false)
  /** Stays true, so that later loads hide nothing. */
  const hasLoaded = ref(false)
  /** Unknown while nobody has said how much the viewer's bargain has been cut. */
  const buyPrice = computed(() => {
    const price = activity.content?.price
    if (record.content) return $h.Sub(price, record.content.alreadyPrice)
    return hasRecord.value && !isAnswered(record) ? undefined : price
  })

  const share = useBargainShare({ id, activity, record, buyPrice, storeBargainId })
  /** The popup that reports the latest cut. */
  const cut = reactive({ shows: false, price: 0 as Id })

  async function loadRecord(mayLeave = false) {
    if (!(await (mayLeave ? loadOrLeave(page, record, navigateBack) : record.load()))) return
    storeBargainId.value = Number(record.content?.storeBargainUserId) || 0
  }

  async function load() {
    const isFirstSight = !activity.content
    if (store.isLogin) startBargainUid.value ||= Number(store.uid)
    await loadOrLeave(page, activity, () => redirectTo(bargainListPath))
    // If the reload failed, go on with the activity that shows: a learner who has just signed in
    // still needs their record.
    if (!activity.content) return
    hasRecord.value = store.isLogin && !isSoldOut.value && !hasEnded.value
    if (hasRecord.value) await loadRecord(isFirstSight)
    else record.clear()
    hasLoaded.value = true
  }
  onPageShow(load)

  async function help() {
    const { data } = await shop.postBargainHelp({
      ...asked(),
      bargainUserUid: startBargainUid.value,
    })
    // The popup shows the progress including this cut, so load that first.
    await loadRecord()
    Object.assign(cut, { shows: true, price: data.bargainPrice })
  }

  /** If the answer was lost, the member's record tells whether there is a bargain to cut. */
  async function findStarted(reason: unknown) {
    if (isUnheard(reason)) await loadRecord()
    if (!isUnheard(reason) || !storeBargainId.value) throw reason
  }

  async function start() {
    await shop.postBargainStart(id).then(({ data }) => {
      storeBargainId.value = Number(data.storeBargainUserId)
    }, findStarted)
    await help()
  }

  /** A step whose answer was lost may still have succeeded, in full or in part. */
  async function recover(reason: unknown) {
    if (isUnheard(reason)) record.clear()
    await loadRecord()
    tellFailure(reason)
  }

  function pay() {
    const { attrValueId, productId } = activity.content!
    const goods = { attrValueId: Number(attrValueId), productId: Number(productId), productNum: 1 }
    void $Order.getPreOrder('buyNow', [{ ...asked(), ...goods }], load)
  }

  const { alone } = oneAtATime()
  const cutting = (step: () => Promise<void>) => membersOnly(alone(() => step().catch(recover)))

  const actions: Record<Action, () => unknown> = {
    start: cutting(start),
    help: cutting(help),
    pay: membersOnly(pay),
    invite: share.start,
    own: () => navigateTo(ownBargainPath(id)),
    list: () => navigateTo(bargainListPath),
    records: () => navigateTo(bargainRecordsPath),
  }
  function act(action: Action) {
    cut.shows = false
    void actions[action]()
  }

  const viewer = reactive({
    isStarter,
    hasBargain: Boolean(Number(query.storeBargainId)),
    hasEnded,
    isSoldOut,
    isGuest: computed(() => !store.isLogin),
  })
  return {
    activity,
    record,
    hasRecord,
    hasLoaded,
    viewer,
    buyPrice,
    share,
    cut,
    load,
    loadRecord,
    act,
  }
})
