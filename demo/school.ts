import { Hono } from 'hono'

export const school = new Hono()
school.notFound((context) => context.json({ code: 404, msg: 'Unknown path' }, 404))
