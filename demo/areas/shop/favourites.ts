/*
 * Lists a member's favourite products and adds or removes them. Single and bulk changes all pass
 * through one function, which takes a list of ids and whether they should be favourites
 * afterwards.
 */
import type { Context } from 'hono'
import { forMember, ok, parametersOf, refuse } from '../../answers'
import { favouritesOf, setFavourite } from '../../data/shop/favourites'
import { productWithId } from '../../data/shop/products'
import { goodsCard } from '../../data/shop/productViews'
import { listed, shopArea, visitorOf } from '../../shopAnswers'

function mark(context: Context, userId: number, ids: unknown[] | undefined, isOne: boolean) {
  // All ids are checked before the first change, so one unknown product means none is marked. A
  // missing or empty list is refused too, as every alone would accept an empty one.
  if (!ids?.length || !ids.every(productWithId)) return refuse(context, 500, '商品不存在')
  for (const id of ids) setFavourite(userId, Number(id), isOne)
  return ok(context)
}

/**
 * Builds a handler that wraps the single productId in a list, so adding and removing differ only
 * in the flag.
 */
const markOne = (isOne: boolean) =>
  forMember(async (context, { userId }) =>
    mark(context, userId, [(await parametersOf(context)).productId], isOne),
  )

export default shopArea({
  getFavourites: forMember((context, { userId }) => {
    // Each stored id must still belong to a product, as the lookup is not checked. Product 1203
    // gets the row id 81203.
    const rows = favouritesOf(userId).map((productId) => {
      const { storeName, image, price } = goodsCard(productWithId(productId)!, visitorOf(context))
      // A favourite has an id of its own, which is not the product's.
      return { id: productId + 80_000, productId, storeName, image, price }
    })
    return listed(context, rows)
  }),
  collectAdd: markOne(true),
  collectDel: markOne(false),
  collectAll: forMember(async (context, { userId }) => {
    const { productIds } = await parametersOf<{ productIds?: unknown[] }>(context)
    return mark(context, userId, productIds, true)
  }),
})
