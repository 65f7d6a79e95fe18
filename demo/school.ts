import { Hono } from 'hono'
import { HTTPException } from 'hono/http-exception'
import { refuse } from './answers'
import { checkCaller } from './checks'
import { control, followOrders, recordCalls } from './control'
import { fullAddresses } from './fullAddresses'

/**
 * The three services of a small school, in memory, new at every start.
 *
 * Every file in `areas` answers for one part of the client and is found by itself: it exports a
 * Hono app with the whole paths. What it answers from stands in `data`, one file per kind of
 * record, and every picture is drawn (`data/pictures.ts`). `answers.ts` has the forms of an answer
 * and of a refusal, `checks.ts` what every call has to carry.
 */
export const school = new Hono()
school.route('/demo', control)
school.use(recordCalls, followOrders, fullAddresses, checkCaller)

const areas = import.meta.glob<{ default: Hono }>('./areas/**/*.ts', { eager: true })
for (const { default: area } of Object.values(areas)) school.route('/', area)

school.notFound((context) => {
  const { method, path } = context.req
  return context.json({ code: 404, msg: `演示学校没有 ${method} ${path}` }, 404)
})
school.onError((error, context) => {
  if (error instanceof HTTPException) return refuse(context, error.status, error.message)
  console.error(context.req.path, error)
  return context.json({ code: 500, msg: '演示学校出错了' }, 500)
})
