import { Hono } from 'hono'
import { forMember, ok, parametersOf, refuse } from '../answers'
import { provinceNames } from '../data/provinces'
import { studied } from '../data/studied'

const events = ['报名开始提醒', '准考证打印提醒', '考试日前提醒', '成绩公布提醒', '证书领取提醒']

/** The members' subscriptions, each with its member, region and notice. */
const subscribed = new Set<string>()

const key = (...parts: unknown[]) => parts.join('/')

/** The notices of an exam, numbered within their major. */
const noticesOf = (majorId: unknown) => {
  const major = studied(majorId)
  return (major?.subjects.length ? events : []).map((name, place) => ({
    id: major!.id * 100 + place + 1,
    name: `${major!.name}${name}`,
    tempId: `exam-notice-${place + 1}`,
  }))
}

interface Asked {
  area?: string
  specialtyId?: unknown
  isSubscribe?: unknown
  messageId?: unknown
}

/** The app writes 湖南 without its 省, but 北京市 and 广西壮族自治区 in full. */
const regionOf = ({ area = '' }: Asked) => provinceNames.find((name) => area.startsWith(name))

export default new Hono()
  .post(
    '/api-pro/school/member/subscribe/routine',
    forMember(async (context, { userId }) => {
      const asked = await parametersOf<Asked>(context)
      const { specialtyId, isSubscribe } = asked
      const region = regionOf(asked)
      if (!region) return refuse(context, 500, `没有地区 ${asked.area}`)
      // 1 asks for notices that the member has not subscribed to yet.
      const wanted = Number(isSubscribe) === 0
      return ok(
        context,
        noticesOf(specialtyId).filter(
          ({ id }) => subscribed.has(key(userId, region, id)) === wanted,
        ),
      )
    }),
  )
  .post(
    '/api-pro/school/member/subscribe/add',
    forMember(async (context, { userId }) => {
      const asked = await parametersOf<Asked>(context)
      const { specialtyId, messageId } = asked
      const region = regionOf(asked)
      if (!region) return refuse(context, 500, `没有地区 ${asked.area}`)
      if (!noticesOf(specialtyId).some(({ id }) => id == messageId))
        return refuse(context, 500, '消息不存在')
      subscribed.add(key(userId, region, messageId))
      return ok(context)
    }),
  )
