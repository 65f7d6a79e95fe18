/*
 * Builds the state of a product's page: the query gives the id and type, and these drive the
 * product, its coupons and reviews, the picker, the purchase and the sharing. `loadProduct` serves
 * the first load, later returns to the page and the reload that `usePurchase` receives. It feeds
 * the title, picker and share code from one answer, so these agree with each other.
 */
import { watch } from 'vue'
import { loadOrLeave } from '@/domain/promotion/loadOrLeave'
import { barTitle } from '@/domain/shop/barTitle'
import { useProductCoupons } from '@/domain/shop/coupon/productCoupons'
import { useSkuPicker } from '@/domain/shop/picker/skuPicker'
import { getProductDetail, getProductGood } from '@/domain/shop/product/calls'
import type { GoodsCard, ProductType } from '@/domain/shop/product/types'
import { useProductReviews } from '@/domain/shop/review/productReviews'
import { useGoodsShare } from '@/domain/shop/share/goodsShare'
import { bindToSharer, followShared } from '@/domain/shop/share/sharer'
import { leadOn } from '@/platform/leadOn'
import { definePageModule, navigateBack, onPageShow, switchTab } from '@/platform/pages'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'
import { usePurchase } from './purchase'

export const goodsModule = definePageModule('goodsModule', (page) => {
  const store = useRootStore()
  const id = followShared(page.query) ?? ''
  bindToSharer(page.query)
  // Anything other than `video`, a missing type included, counts as a normal product.
  const type: ProductType = page.query.type === 'video' ? 'video' : 'normal'
  useShopStore().PRODUCT_TYPE(type)

  const product = loadable(() => getProductDetail(id, type))
  const recommended = loadable(getProductGood, {
    initial: [] as GoodsCard[],
    read: ({ data }) => data?.list,
    tells: false,
  })
  const coupons = useProductCoupons(() => id)
  const reviews = useProductReviews(() => id)
  const picker = useSkuPicker('product')
  // `loadProduct` is hoisted, so it can be passed before its declaration. It uses `picker` and
  // `share`, so it must not run before both exist.
  const purchase = usePurchase(picker, id, type, loadProduct)
  // The content is there only after a successful load, so nothing may call this getter earlier;
  // `loadProduct` checks the content before it asks for the code.
  const share = useGoodsShare(() => product.content!.productInfo, {
    query: () => ({ type: type === 'video' ? type : undefined }),
  })

  async function loadProduct() {
    const hasCome = await loadOrLeave(page, product, navigateBack)
    const { content } = product
    if (!hasCome || !content) return
    page.bar.title = barTitle(content.productInfo.storeName) || page.definition.title
    picker.retake(content.productInfo, content)
    share.loadCode()
  }

  // Without an id, no request goes out. Otherwise the four loads run side by side, as none needs
  // another's answer.
  async function load() {
    if (!id)
      return leadOn(page, '缺少参数无法查看商品', () =>
        switchTab('/views/majors/course/majorCourse'),
      )
    await Promise.all([loadProduct(), coupons.load(), reviews.load(), recommended.load()])
  }

  // The stock changes, not least when the learner has just bought from it.
  onPageShow(() => Promise.all([purchase.countCart(), product.content && loadProduct()]))
  // Coupons and the cart count depend on the learner, so they load again at a sign-in; a sign-out
  // loads nothing here.
  watch(
    () => store.isLogin,
    (isLogin) => isLogin && Promise.all([coupons.load(), purchase.countCart()]),
  )

  return { id, type, product, recommended, coupons, reviews, picker, purchase, share, load }
})
