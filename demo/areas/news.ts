/*
 * Serves the news of a major as a hot list, a filtered list and pages, as well as single items and
 * their read counts. Lists start from `newsOfMajor`, which is empty for an unknown major, and
 * single news items are found through `newsWithId`.
 */
import { Hono } from 'hono'
import { ok, pageOf, refuse, rows } from '../answers'
import { articleOf } from '../data/course/articles'
import { countRead, isOfType, newsOf } from '../data/news'
import { newsTypes } from '../data/newsTypes'
import { studied } from '../data/studied'

const newsOfMajor = (id: unknown) => {
  const major = studied(id)
  return major ? newsOf(major) : []
}

/**
 * The id of a news item contains its major: 11003 divided by 1000 and rounded down is 11, so only
 * the news of major 11 is searched. New ids have to keep to this pattern or they won't be found.
 */
const newsWithId = (id: unknown) =>
  newsOfMajor(Math.floor(Number(id) / 1000)).find(({ newsId }) => newsId == id)

export default new Hono()
  .get('/api-pro/school/org/news/hot/list', (context) =>
    ok(
      context,
      newsOfMajor(context.req.query('majorId')).slice(
        0,
        Number(context.req.query('pageSize') || 3),
      ),
    ),
  )
  .get('/api-pro/school/org/news/type/list', (context) => {
    const parentId = Number(context.req.query('parentId'))
    return ok(
      context,
      newsTypes.filter((type) => type.parentId === parentId),
    )
  })
  .get('/api-pro/school/org/news/list', (context) => {
    // Each filter applies only when its parameter is given. News without a province appears in the
    // list of every province.
    const { majorId, typeId, province } = context.req.query()
    return rows(
      context,
      newsOfMajor(majorId).filter(
        (news) =>
          (!typeId || isOfType(news, Number(typeId))) &&
          (!province || !news.province || news.province === province),
      ),
    )
  })
  .get('/api-pro/school/org/news/getNews', (context) => {
    const { newsId, modelId } = context.req.query()
    // A newsId takes precedence; without one, modelId selects an article of a course.
    const news = newsId ? newsWithId(newsId) : articleOf(modelId)
    return news ? ok(context, news) : refuse(context, 500, '资讯不存在')
  })
  .get('/api-pro/school/org/news/read', (context) => {
    const news = newsWithId(context.req.query('newsId'))
    if (!news) return refuse(context, 500, '资讯不存在')
    countRead(news.newsId)
    return ok(context)
  })
  .get('/consume2/member/getOrgNews', (context) => {
    // A missing or empty specialtyId shows the news of major 11.
    const news = newsOfMajor(context.req.query('specialtyId') || 11)
    return ok(context, { data: pageOf(context, news, 5) })
  })
