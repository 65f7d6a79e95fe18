/*
 * Serves a member's shopping cart: counting, listing, adding, changing a quantity, swapping a
 * line's SKU and deleting. Lines are found by user id through cartOf, and the handlers change the
 * line objects in place or go through addToCart and removeFromCart. addToCart gives back a refusal
 * text or something falsy, and the callers turn a text into an error answer.
 */
import { forMember, ok, parametersOf, refuse } from '../../answers'
import {
  addToCart,
  cartOf,
  isValidLine,
  lineView,
  piecesOf,
  removeFromCart,
} from '../../data/shop/cart'
import { listed, shopArea } from '../../shopAnswers'

/**
 * Compares as text because the query sends 'true' or 'false'. Without the parameter no line
 * matches, since String always gives a string, and the result is empty.
 */
const linesOf = (userId: number, isValid?: string) =>
  cartOf(userId).filter((line) => String(isValidLine(line)) === isValid)

/**
 * Loose equality is deliberate here: a line id of 12 is found by both 12 and '12'.
 */
const lineWithId = (userId: number, id: unknown) => cartOf(userId).find((line) => line.id == id)

export default shopArea({
  getCartCounts: forMember((context, { userId }) => {
    const { isValid, type } = context.req.query()
    const lines = linesOf(userId, isValid)
    return ok(context, { count: type === 'sum' ? piecesOf(lines) : lines.length })
  }),
  getCartList: forMember((context, { userId }) =>
    listed(context, linesOf(userId, context.req.query('isValid')).map(lineView)),
  ),

  postCartAdd: forMember(async (context, { userId }) => {
    const { productId, productAttrUnique, cartNum } = await parametersOf(context)
    const refusal = addToCart(userId, productId, productAttrUnique, Number(cartNum))
    return refusal ? refuse(context, 500, refusal) : ok(context)
  }),

  changeCartNum: forMember(async (context, { userId }) => {
    const { id, cartNum } = await parametersOf<{ id: unknown; cartNum: number }>(context)
    const line = lineWithId(userId, id)
    if (!line) return refuse(context, 500, '购物车中没有该商品')
    // The number must arrive as a real integer, so the text '3' is refused. Zero passes, and the
    // line then stays in the cart with quantity 0.
    if (!Number.isInteger(cartNum) || cartNum < 0) return refuse(context, 500, '购买数量不正确')
    if (cartNum > lineView(line).stock) return refuse(context, 500, '商品库存不足')
    line.cartNum = cartNum
    return ok(context)
  }),

  getResetCart: forMember(async (context, { userId }) => {
    const { id, productId, unique, num } = await parametersOf(context)
    const old = lineWithId(userId, id)
    if (!old) return refuse(context, 500, '购物车中没有该商品')
    // Buyers may choose the old SKU again if it is back in stock. The line then stays.
    const isSame = old.skuId === Number(unique)
    // The new choice is added before the old line is touched, so a refusal returns with the old
    // line not yet removed.
    const refusal = addToCart(userId, productId, unique, Number(num))
    if (refusal) return refuse(context, 500, refusal)
    // For the same SKU the quantity is set outright, whatever addToCart made of it: a line of 2
    // changed to 3 ends at 3, not 5. Removing it here would lose the buyer's choice.
    if (isSame) old.cartNum = Number(num)
    else removeFromCart(userId, [id])
    return ok(context)
  }),

  cartDel: forMember(async (context, { userId }) => {
    const { ids } = await parametersOf(context)
    if (typeof ids !== 'string' || !ids) return refuse(context, 400, '缺少参数 ids')
    // The ids arrive as one text, so '4,9' is passed on as the two strings '4' and '9'.
    removeFromCart(userId, ids.split(','))
    return ok(context)
  }),
})
