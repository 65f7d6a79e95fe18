/*
 * Lets a member read and change the current major and the list of intended ones, and names the
 * subjects of a major. Ids are checked with `favourite` before they are written to the member's
 * record.
 */
import { Hono } from 'hono'
import { forMember, ok, parametersOf, refuse } from '../answers'
import { majorWithId } from '../data/majors'
import { regionalSpecialty, specialtyWithId } from '../data/selfStudy'

/**
 * A regional specialty wins over a major with the same id. An id that is neither gives undefined,
 * which the list leaves out and choseMajor refuses.
 */
const favourite = (id: number) => {
  const specialty = regionalSpecialty(id)
  if (specialty) return specialty
  const major = majorWithId(id)
  return major && { majorId: major.value, majorName: major.label }
}

/** The majors that the member plans to take. */
export default new Hono()
  .get(
    '/api-pro/school/member/major/list',
    forMember((context, member) =>
      ok(
        context,
        member.favourites.map(favourite).filter((known) => known !== undefined),
      ),
    ),
  )
  .post(
    '/api-pro/school/member/choseMajor',
    forMember(async (context, member) => {
      const { majorId } = await parametersOf(context)
      if (!favourite(Number(majorId))) return refuse(context, 500, `没有专业 ${majorId}`)
      member.majorId = Number(majorId)
      return ok(context)
    }),
  )
  .post(
    '/api-pro/school/member/choseMultIntentionMajor',
    forMember(async (context, member) => {
      const { majorIds = [] } = await parametersOf<{ majorIds?: string | unknown[] }>(context)
      // Takes a text such as '11,12' or an array. [11, '12'] is joined to '11,12', and the runs of
      // digits become [11, 12]. Without digits the result is an empty list, which clears the
      // favourites.
      const ids = [majorIds].flat().join().match(/\d+/g)?.map(Number) ?? []
      const unknown = ids.find((id) => !favourite(id))
      if (unknown) return refuse(context, 500, `没有专业 ${unknown}`)
      // This replaces the whole list and keeps the order in which the ids were sent.
      member.favourites = ids
      return ok(context)
    }),
  )
  .get(
    '/api-pro/school/member/getMySubject',
    forMember((context) => {
      const id = context.req.query('specialtyId')
      // Only the first two subjects are returned below, and an unknown id gives an empty list.
      const subjects = (majorWithId(id) ?? specialtyWithId(id))?.children ?? []
      return ok(
        context,
        subjects.slice(0, 2).map(({ value, label }) => ({ subjectId: value, subjectName: label })),
      )
    }),
  )
