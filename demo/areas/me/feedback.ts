/*
 * Offers the types of feedback and keeps what members send in memory, so it is gone after a
 * restart.
 */
import { Hono } from 'hono'
import { forMember, ok, parametersOf, refuse } from '../../answers'

/**
 * The values sent to the app are positions counted from 1, so a new type belongs at the end.
 */
const ideaTypes = ['课程内容', '视频播放', '题库练习', '直播课堂', '订单支付', '功能建议', '其他']

const received: Record<string, string>[] = []

export default new Hono()
  .get('/api-pro/common/selectIdeaTypeList', (context) =>
    ok(
      context,
      ideaTypes.map((dictLabel, place) => ({ dictLabel, dictValue: String(place + 1) })),
    ),
  )
  .post(
    '/api-pro/school/member/feedback',
    forMember(async (context, { userId }) => {
      const sent = await parametersOf(context)
      if (Number(sent.memberId) !== userId) return refuse(context, 400, 'memberId 不是登录的学员')
      // The title comes first; the content counts only when there is no title.
      const text = sent.fbTitle || sent.fbContent
      if (!text) return refuse(context, 500, '请填写反馈内容')
      if (text.length > 500) return refuse(context, 500, '反馈内容不能超过500字')
      // `push` returns the new length, so the first feedback gets id 1.
      return ok(context, { id: received.push(sent) })
    }),
  )
