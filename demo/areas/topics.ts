/*
 * Answers a topic's trial courses and class plans; a major without a topic gets an empty list,
 * while class plans are refused.
 */
import { Hono } from 'hono'
import { ok, refuse } from '../answers'
import { classPlans, topicOf, trialCourses } from '../data/topics'

export default new Hono()
  .get('/api-pro/school/course/topic/list', (context) => {
    const topicId = topicOf(context.req.query('majorId'))
    return ok(context, topicId ? [{ topicId, productList: trialCourses(topicId) }] : [])
  })
  .get('/api-pro/school/course/topic/class/list', (context) => {
    // The topicId goes through the same lookup as a majorId.
    const topicId = topicOf(context.req.query('topicId'))
    return topicId ? ok(context, classPlans(topicId)) : refuse(context, 500, '专题不存在')
  })
