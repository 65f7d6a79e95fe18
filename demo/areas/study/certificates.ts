/*
 * Lists the credits behind a member's yearly certificates and draws certificate pictures.
 * Generating one stores the SVG in `made` under a random file name and answers with its path,
 * which the last route serves. The pictures live in memory, so they are gone after a restart.
 */
import { setTimeout } from 'node:timers/promises'
import { Hono } from 'hono'
import { forMember, ok, refuse } from '../../answers'
import { memberWithId, type Member } from '../../data/members'
import { creditsOf } from '../../data/study/credits'
import { certificate } from '../../drawing/certificate'

const technical = '/api-pro/school/technical'
const makingTime = 800

/** The certificate pictures made so far, by file name. */
const made = new Map<string, string>()

export default new Hono()
  // The web page that proves a certificate also asks here, with the member's id instead of a token.
  .get(`${technical}/selectYearCertificationDetails`, (context) => {
    const { year, courseType, memberId } = context.req.query()
    // The first parameter is ignored, which lets this function serve both as a `forMember` handler
    // and as a direct call.
    const creditsFor = (_: unknown, { userId, name, nickname }: Member) => {
      const holder = { realName: name || nickname, cardId: `3301**********${userId}` }
      return ok(
        context,
        creditsOf(userId, year, courseType).map((credit) => ({ ...credit, ...holder })),
      )
    }
    // `forMember` returns a handler, which is called at once with the same context.
    if (!memberId) return forMember(creditsFor)(context)
    const member = memberWithId(Number(memberId))
    return member ? creditsFor(context, member) : refuse(context, 500, '学员不存在')
  })
  .get(
    `${technical}/generateYearCertification`,
    forMember(async (context, { userId, nickname }) => {
      const { year = '', courseType } = context.req.query()
      const credits = creditsOf(userId, year, courseType)
      if (credits.length === 0) return refuse(context, 500, '该年度暂无可打印的证书')
      // The wait imitates the time a drawing takes. With ref false the pending timer does not keep
      // the process running by itself.
      await setTimeout(makingTime, undefined, { ref: false })
      const file = `${crypto.randomUUID()}.svg`
      made.set(file, certificate({ name: nickname, year, credits }))
      return ok(context, `/demo/year-certificates/${file}`)
    }),
  )
  .get('/demo/year-certificates/:file', (context) => {
    const picture = made.get(context.req.param('file'))
    return picture
      ? context.body(picture, 200, { 'content-type': 'image/svg+xml' })
      : context.notFound()
  })
