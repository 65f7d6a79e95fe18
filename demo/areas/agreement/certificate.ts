/*
 * Serves the data for a proof of learning: the member's personal details and the result in each
 * requested subject. Confirmed details are kept in the `people` map, which lives in memory and
 * starts with one member. Results are computed from the subject's id and never stored.
 */
import { Hono } from 'hono'
import { forMember, ok, parametersOf, refuse } from '../../answers'
import { xiaoman } from '../../data/agreement/agreements'
import { studied } from '../../data/studied'

interface Person {
  name?: string
  phoneNumber?: string
  cardNumber?: string
}

/** What each member confirmed last. An office has typed this phone number. */
const people = new Map<number, Person>([
  [1001, { name: xiaoman.name, cardNumber: xiaoman.cardNumber, phoneNumber: '138 0013 8000' }],
])

/** `xiaoman` has passed most subjects, failed the fourth and not taken the sixth yet. */
function resultOf(userId: number, subjectId: number) {
  // The id holds two parts: the last two digits are the subject's place, the rest is the number
  // passed to `studied`. For example, 10104 splits into 101 and place 4.
  const subject = studied(Math.floor(subjectId / 100))?.subjects.find(
    ({ value }) => value == subjectId,
  )
  const place = subjectId % 100
  // Without a result only the subject's name goes out, and even that is undefined for an unknown
  // subject. Otherwise the hours run from 6 to 16 in steps of 2.5: place 1 gives 7 % 5 = 2, so 6 +
  // 5 = 11.
  if (userId !== 1001 || place === 6) return { majorName: subject?.label }
  return {
    majorName: subject?.label,
    classHours: 6 + ((place * 7) % 5) * 2.5,
    pass: place === 4 ? '不合格' : '合格',
  }
}

export default new Hono()
  .basePath('/api-pro/school/member')
  .get(
    '/selectProofLearningMemberInfo',
    forMember((context, { userId, phonenumber }) =>
      ok(context, { userId, phoneNumber: phonenumber, ...people.get(userId) }),
    ),
  )
  .post(
    '/selectProofLearning',
    forMember(async (context, { userId }) => {
      const { subjectIdList } = await parametersOf<{ subjectIdList?: number[] }>(context)
      if (!Array.isArray(subjectIdList)) return refuse(context, 400, '缺少参数 subjectIdList')
      return ok(
        context,
        subjectIdList.map((subjectId) => resultOf(userId, subjectId)),
      )
    }),
  )
  .post(
    '/updateProofLearningMemberInfo',
    forMember(async (context, { userId }) => {
      const { name, phoneNumber, cardNumber } = await parametersOf<Person>(context)
      if (!name || !phoneNumber || !cardNumber) return refuse(context, 500, '请完善个人信息')
      // Replaces the whole record, which is why all three fields are required above. When the
      // details are read, this phone number overrides the account's, because it is spread last.
      people.set(userId, { name, phoneNumber, cardNumber })
      return ok(context)
    }),
  )
