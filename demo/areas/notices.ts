import { Hono } from 'hono'
import { forMember, ok, pageOf, refuse } from '../answers'
import { notices } from '../data/notices'

const read = new Set<string>()

export default new Hono()
  .get(
    '/api-pro/school/member/getSystemNotice',
    forMember((context) => ok(context, { data: pageOf(context, notices(), 5) })),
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
