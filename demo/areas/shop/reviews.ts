/*
 * Answers a product's review totals, its first review and its review list, with `gradeOf` sorting
 * reviews into grades for both totals and list.
 */
import { ok } from '../../answers'
import { gradeOf, reviewsOf } from '../../data/shop/reviews'
import { forProduct, listed, shopArea } from '../../shopAnswers'

export default shopArea({
  getReplyConfig: forProduct((context, product) => {
    const reviews = reviewsOf(product)
    const count = (grade: number) => reviews.filter((review) => gradeOf(review) === grade).length
    // Three good reviews of four give '0.75'. Without reviews the divisor becomes 1, which gives
    // '0.00' instead of NaN.
    return ok(context, {
      sumCount: reviews.length,
      goodCount: count(1),
      inCount: count(2),
      poorCount: count(3),
      replyChance: (count(1) / (reviews.length || 1)).toFixed(2),
      replyStar: reviews.reduce((sum, { score }) => sum + score, 0),
    })
  }),

  getReplyProduct: forProduct((context, product) =>
    ok(context, { productReply: reviewsOf(product)[0] ?? null }),
  ),

  getReplyList: forProduct((context, product) => {
    // A missing type becomes NaN, which like 0 lists all grades.
    const grade = Number(context.req.query('type'))
    return listed(
      context,
      reviewsOf(product).filter((review) => !grade || gradeOf(review) === grade),
    )
  }),
})
