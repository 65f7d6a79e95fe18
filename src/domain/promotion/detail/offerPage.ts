import { computed } from 'vue'
import { membersOnly } from '@/domain/session/guard/membersOnly'
import { $Order } from '@/domain/shop/checkout/order'
import { whyCourseOpening } from '@/domain/shop/payment/paidGoods'
import { tellOpening } from '@/domain/shop/payment/tellOpening'
import { useSkuPicker } from '@/domain/shop/picker/skuPicker'
import type { getReplyProduct } from '@/domain/shop/review/calls'
import { useProductReviews } from '@/domain/shop/review/productReviews'
import { useGoodsShare } from '@/domain/shop/share/goodsShare'
import { bindToScanned } from '@/domain/shop/share/sharer'
import { toast } from '@/platform/feedback'
import { navigateBack, onPageShow, usePage } from '@/platform/pages'
import { loadable } from '@/request/load/loadable'
import type { ShopAnswer } from '@/request/shop/requestShop'
import { useShopStore } from '@/store/shop'
import { loadOrLeave } from '../loadOrLeave'
import { optionsOf } from './optionsOf'
import type { OfferDetail, OfferInfo } from './types'

interface Rules<Detail> {
  kind: 'groupBuy' | 'seckill'
  /** The id of the activity, or empty if the page has none. */
  id: string
  ask: (id: string) => Promise<ShopAnswer<Detail>>
  offerIn: (detail: Detail) => OfferInfo
  askLatestReview?: typeof getReplyProduct
}

const idFields = { groupBuy: 'combinationId', seckill: 'seckillId' } as const

export type OfferPage<Detail extends OfferDetail> = ReturnType<typeof useOfferPage<Detail>>

/**
 * What the details pages of a group buy and of a seckill have in common. `OfferDetails` draws it.
 */
export function useOfferPage<Detail extends OfferDetail>(rules: Rules<Detail>) {
  const { kind, id, ask, offerIn } = rules
  const page = usePage()
  useShopStore().PRODUCT_TYPE('normal')
  bindToScanned(page.query)

  const detail = loadable(() => ask(id), {
    isEmpty: (found) => !found || !offerIn(found),
  })
  const offer = computed(() => detail.content && offerIn(detail.content))
  const picker = useSkuPicker(kind)
  const reviews = useProductReviews(() => offer.value!.productId, rules.askLatestReview)
  const share = useGoodsShare(() => ({ ...offer.value!, id }), {
    spareCode: () => offer.value?.code_base,
  })

  async function load() {
    if (!id || !(await loadOrLeave(page, detail, navigateBack)) || !offer.value) return
    picker.retake(offer.value, optionsOf(offer.value, detail.content!))
    share.loadCode()
    await reviews.load()
  }

  const order = membersOnly(() => {
    const { selectSku, productSelect } = picker
    if (!selectSku) return toast('请选择属性')
    picker.cartAttr = false
    const opening = whyCourseOpening(offer.value!.productId, selectSku)
    if (opening) return tellOpening(opening)
    const chosen = {
      attrValueId: Number(selectSku.id),
      [idFields[kind]]: Number(id),
      productNum: Math.max(productSelect.cart_num, 1),
      productId: Number(offer.value!.productId),
    }
    void $Order.getPreOrder('buyNow', [chosen], load)
  })

  /** The first tap only opens the picker, which has no button of its own. */
  function goCat() {
    if (picker.cartAttr) order()
    else picker.cartAttr = true
  }

  // Groups fill up and stock runs out, also because of what the learner has just bought here. A
  // learner who has just signed in returns to this page too.
  onPageShow(load)
  return { id, detail, offerIn, picker, reviews, share, load, goCat }
}
