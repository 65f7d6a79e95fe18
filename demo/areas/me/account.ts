/*
 * Serves the default avatar and the account side of a member: the login devices, cancelling the
 * account, and the current and other chosen majors. `forMember` hands the member's record to the
 * handlers, and cancelling or choosing a major changes that record directly. Both major routes
 * rely on `named` to turn an id into a name.
 */
import { Hono } from 'hono'
import { forMember, ok, parametersOf, refuse, rows } from '../../answers'
import { majorWithId } from '../../data/majors'
import { deviceRows } from '../../data/me/devices'
import { regionalSpecialty } from '../../data/selfStudy'
import { endSessionsOf } from '../../data/sessions'
import { defaultAvatar } from '../../drawing/people'

/**
 * Tries the majors first and the regional specialties second. An id without a name gives null,
 * which is also how the choosing route below recognises an unknown major.
 */
function named(majorId: number | null) {
  const majorName = majorWithId(majorId)?.label ?? regionalSpecialty(majorId)?.majorName
  return majorName ? { majorId, majorName } : null
}

/** What the me tab and its settings ask about the member. */
export default new Hono()
  .get('/static/images/me/icon_photo.png', (context) =>
    context.body(defaultAvatar(), 200, { 'content-type': 'image/svg+xml' }),
  )
  .get(
    '/api-pro/school/member/getLoginDeviceList',
    forMember((context, { devices }) => rows(context, deviceRows(devices))),
  )
  .get(
    '/api-shop/front/user/cancel',
    forMember((context, member) => {
      // Keep the record, so that nobody else gets its id, but free its name and phone number.
      Object.assign(member, { account: '', phonenumber: '' })
      // The userId was not cleared above, so it still finds the sessions to end.
      endSessionsOf(member.userId)
      return ok(context)
    }),
  )
  .get(
    '/api-pro/school/member/getMajor',
    forMember((context, { majorId, favourites }) =>
      ok(context, {
        nowMajor: named(majorId),
        otherList: favourites.filter((id) => id !== majorId).map(named),
      }),
    ),
  )
  .post(
    '/api-pro/school/member/choseSingleIntentionMajor',
    forMember(async (context, member) => {
      // The other ids are compared strictly as numbers, so an id sent as text is converted first.
      const majorId = Number((await parametersOf(context)).majorId)
      if (!named(majorId)) return refuse(context, 500, `没有专业 ${majorId}`)
      // The Set keeps an id that is already there in its old place: adding 11 to [11, 12] leaves
      // [11, 12].
      member.favourites = [...new Set([...member.favourites, majorId])]
      return ok(context)
    }),
  )
