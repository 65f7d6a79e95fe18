import { Hono, type Context } from 'hono'
import { routeOf, type Operation } from '../src/request/shop/operations'
import { groupedBy } from '../src/util/groupedBy'
import { memberOf, ok, refuse } from './answers'
import { offeredBy, type ActivityKind } from './data/shop/activities'
import { productWithId } from './data/shop/products'
import type { Visitor } from './data/shop/productViews'
import type { Product } from './data/shop/records'
import { turnDown } from './data/shop/turnDown'

type Answer = (context: Context) => Response | Promise<Response>

/** Answers these operations, each under the method and the path that the app uses. */
export function shopArea(answers: Partial<Record<Operation, Answer>>) {
  const area = new Hono()
  for (const [operation, answer] of Object.entries(answers)) {
    const { method, path } = routeOf(operation as Operation)
    area[method](`/api-shop/front/${path}`, answer)
  }
  return area
}

export const visitorOf = (context: Context): Visitor => ({
  orgId: context.req.header('orgid'),
  userId: memberOf(context)?.userId,
})

/** The page of a list that `page` and `limit` ask for. */
export function shopPage<Entry>(context: Context, list: readonly Entry[]) {
  const { page = 1, limit = 20 } = context.req.query()
  const start = (Number(page) - 1) * Number(limit)
  return list.slice(start, start + Number(limit))
}

/** Answers with one page of a list, in the form that most lists of the shop have. */
export const listed = (context: Context, list: readonly unknown[]) =>
  ok(context, { total: list.length, list: shopPage(context, list) })

/** The requested page of a list, grouped by `keyOf`. The shop fills its pages by records. */
export const groupedPage = <Entry>(
  context: Context,
  list: readonly Entry[],
  keyOf: (entry: Entry) => string,
) => groupedBy(shopPage(context, list), keyOf)

/** Answers about the product with the requested `productId`. */
export const forProduct =
  (answer: (context: Context, product: Product) => Response) => (context: Context) => {
    const product = productWithId(context.req.query('productId'))
    return product?.isOnSale ? answer(context, product) : refuse(context, 500, '商品不存在或已下架')
  }

/** The activities of one kind at the caller's school. */
export const offersFor = (context: Context, kind: ActivityKind) =>
  offeredBy(visitorOf(context).orgId, kind)

export const offerWithId = (context: Context, kind: ActivityKind, id: unknown) =>
  offersFor(context, kind).find((offer) => offer.id === Number(id)) ??
  turnDown('活动不存在或已结束')
