import { forMember, ok, parametersOf, refuse } from '../../answers'
import { addToCart, cartOf, isValidLine, piecesOf } from '../../data/shop/cart'
import { shopArea } from '../../shopAnswers'

export default shopArea({
  getCartCounts: forMember((context, { userId }) => {
    const { isValid, type } = context.req.query()
    const lines = cartOf(userId).filter((line) => String(isValidLine(line)) === isValid)
    return ok(context, { count: type === 'sum' ? piecesOf(lines) : lines.length })
  }),

  postCartAdd: forMember(async (context, { userId }) => {
    const { productId, productAttrUnique, cartNum } = await parametersOf(context)
    const refusal = addToCart(userId, productId, productAttrUnique, Number(cartNum))
    return refusal ? refuse(context, 500, refusal) : ok(context)
  }),
})
