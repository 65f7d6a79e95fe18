/*
 * Serves the app's help: the types, the most asked questions and a single question. Both lists are
 * filled only for helpTypeShow 2 and are otherwise empty.
 */
import { Hono, type Context } from 'hono'
import { ok } from '../../answers'
import { helpQuestions, helpTypes, hotHelpIds } from '../../data/me/help'

const help = '/api-pro/school/org/help'

/** The web site has its own help texts, which this school lacks. */
const forTheApp = (list: () => unknown[]) => (context: Context) =>
  ok(context, context.req.query('helpTypeShow') === '2' ? list() : [])

/**
 * The loose comparison lets an id from the query, which is text, match a number.
 */
const questionWithId = (id: unknown) => helpQuestions().find(({ helpId }) => helpId == id)

export default new Hono()
  .get(`${help}/list`, forTheApp(helpTypes))
  .get(
    `${help}/hotList`,
    forTheApp(() => hotHelpIds.map(questionWithId)),
  )
  .get(`${help}/selectByHelpId`, (context) =>
    ok(context, questionWithId(context.req.query('helpId'))),
  )
