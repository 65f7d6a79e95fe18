/*
 * Lists a member's notices page by page, counts the unread ones, and marks a notice as read when
 * it is opened.
 */
import { Hono } from 'hono'
import { forMember, ok, pageOf, refuse } from '../answers'
import { markRead, notices, noticesOf, unreadCount } from '../data/notices'

export default new Hono()
  .get(
    '/api-pro/school/member/getSystemNotice',
    forMember((context, { userId }) =>
      ok(context, { data: pageOf(context, noticesOf(userId), 5) }),
    ),
  )
  .get(
    '/api-pro/school/member/getNoReadNoticeCount',
    forMember((context, { userId }) => ok(context, unreadCount(userId))),
  )
  // Links to a notice also open without a token.
  .get('/api-pro/school/member/readNotice', (context) => {
    // There may be no member here, so this searches all notices and not those of one member.
    const notice = notices().find(({ id }) => id == Number(context.req.query('id')))
    if (!notice) return refuse(context, 500, '消息不存在')
    markRead(notice.id)
    return ok(context, notice)
  })
