/*
 * Serves the product catalogue: details, options, search, promotion groups, ranking, categories
 * and hot words. Lists start from listedProducts, are filtered or sorted, and finally become cards
 * made for the current visitor. The home page lists and getGroomList share one table of groups,
 * kept as functions so that each request reads the products afresh.
 */
import type { Context } from 'hono'
import { ok } from '../../answers'
import { categories, liesIn } from '../../data/shop/categories'
import { listedProducts } from '../../data/shop/products'
import { goodsCard, optionsOf, productDetail } from '../../data/shop/productViews'
import type { Product } from '../../data/shop/records'
import { forProduct, listed, shopArea, visitorOf } from '../../shopAnswers'

/**
 * The visitor is looked up once and reused for all cards of the list.
 */
const cards = (context: Context, products: Product[]) => {
  const visitor = visitorOf(context)
  return products.map((product) => goodsCard(product, visitor))
}

const sold = ({ sales, ficti }: Product) => sales + ficti
/**
 * The first SKU stands for the product when sorting by price, even if other SKUs cost less. A
 * product must therefore have at least one.
 */
const price = ({ skus }: Product) => skus[0]!.price

/**
 * Without an order the list is returned as it came. 'asc' sorts upwards and any other text
 * downwards; toSorted copies, so the list passed in keeps its order.
 */
const sorted = (products: Product[], figure: (product: Product) => number, order?: string) =>
  order
    ? products.toSorted((one, other) => (figure(one) - figure(other)) * (order === 'asc' ? 1 : -1))
    : products

const bestSellers = () => sorted(listedProducts(), sold, 'desc')
const recommended = [1203, 1501, 4201, 1102, 2301, 1201, 4101, 502]

/** The promotion groups by `type`: recommended, best sellers, new, and with a member price. */
const groups: Record<string, () => Product[]> = {
  // The ids only select. The result follows the order of listedProducts, not the order of
  // recommended.
  1: () => listedProducts().filter(({ id }) => recommended.includes(id)),
  2: () => bestSellers().slice(0, 24),
  3: () => listedProducts().filter(({ isNew }) => isNew),
  4: () => listedProducts().filter(({ skus }) => skus[0]!.vipPrice > 0),
}

const hotWords = ['消防', '真题', '健康管理师', '自考', '笔记本', '耳机', '速记']

export default shopArea({
  getProductDetail: forProduct((context, product) =>
    ok(context, productDetail(product, visitorOf(context))),
  ),
  getAttr: forProduct((context, product) => ok(context, optionsOf(product))),

  getProductslist(context) {
    const { cid, keyword = '', news, priceOrder, salesOrder } = context.req.query()
    // A cid or news that is missing, 0 or not a number turns its filter off, and an empty keyword
    // matches every name.
    const found = listedProducts().filter(
      ({ categoryId, storeName, isNew }) =>
        (!Number(cid) || liesIn(categoryId, Number(cid))) &&
        storeName.includes(keyword.trim()) &&
        (!Number(news) || isNew),
    )
    // The price sort runs last and so takes precedence. As sorting is stable, the sales order
    // survives among products of equal price when both are requested.
    return listed(
      context,
      cards(context, sorted(sorted(found, sold, salesOrder), price, priceOrder)),
    )
  },
  getProductHot: (context) => listed(context, cards(context, groups[2]!())),
  getProductGood: (context) => listed(context, cards(context, groups[1]!())),
  // A type outside the table yields an empty list, not an error.
  getGroomList: (context) =>
    listed(context, cards(context, groups[Number(context.req.query('type'))]?.() ?? [])),
  // The ranking takes 10 from the same sorted list of which getProductHot shows up to 24.
  productRank: (context) => ok(context, cards(context, bestSellers().slice(0, 10))),
  getCategoryList: (context) => ok(context, categories),
  getHotWords: (context) =>
    ok(
      context,
      hotWords.map((title) => ({ title })),
    ),
})
