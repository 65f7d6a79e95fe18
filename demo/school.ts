import { Hono } from 'hono'
import { HTTPException } from 'hono/http-exception'
import { refuse } from './answers'
import { checkCaller } from './checks'
import { control, followOrders, recordCalls } from './control'
import { fullAddresses } from './fullAddresses'
import { deliver } from './later'

/**
 * A small school with its three services, in memory and new at every start.
 *
 * Every file in `areas` answers for one part of the client and is found automatically: it exports a
 * Hono app with complete paths. `data` holds what they answer from, one file for each kind of
 * record, and `drawing` draws every picture. `answers.ts` has the forms of answers and refusals,
 * and `checks.ts` what every request must carry.
 */
export const school = new Hono()
school.route('/demo', control)
school.use(recordCalls, followOrders, deliver, fullAddresses, checkCaller)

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
