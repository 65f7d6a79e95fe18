import { Hono } from 'hono'
import { control } from './control'

/**
 * The three services of a small school, in memory. Every file in `areas` answers for one part of
 * the client and is found by itself.
 */
export const school = new Hono()
school.route('/demo', control)
school.use(control.meddle)

const areas = import.meta.glob<{ default: Hono }>('./areas/*.ts', { eager: true })
for (const { default: area } of Object.values(areas)) school.route('/', area)

school.notFound((context) =>
  context.json({ code: 404, msg: `演示学校没有 ${context.req.path}` }, 404),
)
