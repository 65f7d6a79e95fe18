/*
 * Answers with the exam dates of one major in one province, or with an empty list when the major
 * is unknown.
 */
import { Hono } from 'hono'
import { ok } from '../answers'
import { examDates } from '../data/examDates'
import { studied } from '../data/studied'

export default new Hono().get('/api-pro/school/org/getTimeAxis', (context) => {
  const { majorId, province } = context.req.query()
  const major = studied(majorId)
  return ok(context, major ? examDates(major, province) : [])
})
