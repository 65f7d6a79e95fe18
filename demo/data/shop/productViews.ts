/*
 * Builds what the app shows of a product: a card for lists and the full detail page. Both start
 * from headOf, so they show the same prices and stock, and both add what depends on the visitor,
 * such as favourites, cart pieces and the school's activities. The card links to one activity,
 * while the page lists them all with their terms.
 */
import { picture } from '../pictures'
import { activitiesOf, mostPerOrder, runningSlot, usualPrice, type Activity } from './activities'
import { piecesInCart } from './cart'
import { isFavourite } from './favourites'
import { stockOf } from './products'
import { yuan, type Product } from './records'

/** The school of the request, and the member unless it is a guest. */
export interface Visitor {
  orgId: unknown
  userId?: number
}

/** Lists show the prices of the SKU that the product's page starts with. */
function headOf(product: Product) {
  const { id, storeName, image, unitName, sales, ficti, options, skus } = product
  // The key joins the first value of each option, such as "白色,S,男款", the way products.ts builds
  // suk. If no SKU matches, as for goods without options, the first one stands in, so a product
  // needs at least one SKU.
  const key = options.map(({ values }) => values[0]).join(',')
  const { price, otPrice, vipPrice } = skus.find(({ suk }) => suk === key) ?? skus[0]!
  const prices = { price: yuan(price), otPrice: yuan(otPrice), vipPrice: yuan(vipPrice) }
  return { id, storeName, image, unitName, sales, ficti, stock: stockOf(product), ...prices }
}

/** The app knows the kinds of activities by these. */
const activityTypes = { seckill: '1', bargain: '2', groupBuy: '3' }

const linkTo = ({ kind, id }: Activity) => ({ type: activityTypes[kind], id })

/** A product as it appears in lists. */
export function goodsCard(product: Product, { orgId, userId }: Visitor) {
  // The card sends the member price as vip_price, so vipPrice is taken out of the rest.
  const { vipPrice, ...head } = headOf(product)
  const [running] = activitiesOf(product.id, orgId)
  const activity = running ? linkTo(running) : null
  const cartNum = piecesInCart(userId, product.id)
  return { ...head, vip_price: vipPrice, cartNum, activity, activityH5: activity }
}

/**
 * productValue is keyed by suk, whose values must follow the order of productAttr for a choice of
 * options to lead to its SKU.
 */
export const optionsOf = ({ options, skus }: Product) => ({
  productAttr: options.map(({ attrName, values }) => ({ attrName, attrValues: values.join(',') })),
  productValue: Object.fromEntries(
    skus.map(({ price, otPrice, vipPrice, ...sku }) => [
      // The shop names the only SKU of goods without options so.
      sku.suk,
      { ...sku, price: yuan(price), otPrice: yuan(otPrice), vipPrice: yuan(vipPrice) },
    ]),
  ),
})

/**
 * Each kind has its own object and field names. For a bargain, price is the usual price and
 * minPrice the activity's, whereas the other two send the activity's price as price.
 */
function termsOf(activity: Activity) {
  const { kind, quota, people } = activity
  const prices = { price: yuan(activity.price), otPrice: yuan(usualPrice(activity)) }
  if (kind === 'seckill')
    return { time: runningSlot().end.unix(), storeSeckill: { ...prices, quota, num: 1 } }
  if (kind === 'bargain')
    return { storeBargain: { minPrice: prices.price, price: prices.otPrice, peopleNum: people } }
  const quotaShow = mostPerOrder(activity)
  return { storeCombination: { ...prices, people, sales: 26, ficti: 100, quotaShow } }
}

/**
 * The first SKU decides between the text for courses and the one for goods. productDetail calls
 * this only if the product has slides, because the last slide closes the description.
 */
const description = ({ storeName, slides = [], skus }: Product) =>
  `<p><img src="${picture('banner', { title: storeName, text: '教研团队精选，学员都在用' })}" alt=""></p>` +
  (skus[0]!.relevanceCourseId
    ? `<h3>为什么推荐它</h3><p>${storeName}由授课老师带着学，讲练结合，备考更省心。</p>` +
      '<ul><li>付款后立即开通，有效期内随时回看</li><li>老师答疑，配套讲义</li></ul>'
    : `<h3>为什么推荐它</h3><p>${storeName}由授课老师挑选，配合课程使用，备考更省心。</p>` +
      '<ul><li>正品保障，支持七天无理由退换</li><li>工作日16点前付款，当天发出</li></ul>') +
  `<p><img src="${slides.at(-1)}" alt=""></p>`

/** Promoters earn a tenth of the price of goods with a member price. */
const commission = ({ skus: [sku] }: Product) => (sku!.vipPrice ? yuan(sku!.price / 10) : '0')

/**
 * The slides go out as JSON text. Without them, sliderImage is null and content is empty.
 */
export const productDetail = (product: Product, { orgId, userId }: Visitor) => ({
  productInfo: {
    ...headOf(product),
    storeInfo: '教研团队精选，配合课程使用',
    sliderImage: product.slides ? JSON.stringify(product.slides) : null,
    content: product.slides ? description(product) : '',
  },
  ...optionsOf(product),
  userCollect: isFavourite(userId, product.id),
  priceName: commission(product),
  activityAllH5: activitiesOf(product.id, orgId).map((activity) => ({
    ...linkTo(activity),
    ...termsOf(activity),
  })),
})
