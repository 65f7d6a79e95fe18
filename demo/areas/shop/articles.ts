/*
 * Serves the shop's articles: featured ones, categories, the nine most visited, those of a
 * category, and a single one.
 */
import { ok, refuse } from '../../answers'
import { articleCategories, articles, featuredArticles } from '../../data/shop/articles'
import { listed, shopArea } from '../../shopAnswers'

/**
 * `toSorted` returns a new array, so the order of `articles()` stays as it was.
 */
const mostRead = () => articles().toSorted((one, other) => other.visit - one.visit)

export default shopArea({
  getArticleBannerList: (context) => listed(context, featuredArticles()),
  getArticleCategoryList: (context) => listed(context, articleCategories),
  getArticleHotList: (context) => listed(context, mostRead().slice(0, 9)),
  getArticleList(context) {
    // Here the id is that of a category. A missing one becomes NaN, which matches nothing.
    const ofCategory = articles().filter(({ cid }) => cid === Number(context.req.query('id')))
    return listed(context, ofCategory)
  },
  getArticleDetails(context) {
    const article = articles().find(({ id }) => id === Number(context.req.query('id')))
    if (!article) return refuse(context, 500, '文章不存在')
    // The visit is counted before the answer, so an article with 7 visits is shown with 8.
    article.visit++
    return ok(context, article)
  },
})
