import { Hono } from 'hono'
import { forMember, ok, refuse } from '../answers'
import { notices } from '../data/notices'

const pageSize = 5
const read = new Set<string>()

export default new Hono()
  .get(
    '/api-pro/school/member/getSystemNotice',
    forMember((context) => {
      const start = (Number(context.req.query('pageNum') || 1) - 1) * pageSize
      return ok(context, { data: notices().slice(start, start + pageSize) })
    }),
  )
  .get(
    '/api-pro/school/member/getNoReadNoticeCount',
    forMember((context, { userId }) =>
      ok(context, notices().filter(({ id }) => !read.has(`${userId}/${id}`)).length),
    ),
  )
  .get(
    '/api-pro/school/member/readNotice',
    forMember((context, { userId }) => {
      const notice = notices().find(({ id }) => id == Number(context.req.query('id')))
      if (!notice) return refuse(context, 500, '消息不存在')
      read.add(`${userId}/${notice.id}`)
      return ok(context)
    }),
  )
